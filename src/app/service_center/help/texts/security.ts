/*
 * Answers questions on protecting accounts, money and personal data, and adds a list of agreements
 * to open from the same page. The help page hands a `page` value unchanged to forward navigation,
 * so it has to match a route of the service center: '/public/privacy' is served by the path
 * 'public/privacy'.
 */
import type { HelpText } from '../question';

export const help: HelpText = {
  title: '安全保障',
  questions: [
    {
      title: '我的账号安全吗？',
      answer: `登录、修改密码和找回密码都需要验证您的密码或手机号。请妥善保管密码和短信验证码，不要告诉他人。`,
    },
    {
      title: '为什么长时间未操作需要重新登录？',
      answer: `为了保护您的账号安全，长时间未操作时登录会失效，重新登录后即可继续使用。`,
    },
    {
      title: '为什么身份证号不能修改？',
      answer: `真实姓名和身份证号是提款的唯一凭证。为了保障您的资金安全，提交后不能修改。`,
    },
    {
      title: '我的隐私如何得到保护？',
      answer: `本站按照服务协议对您的个人信息保密。
请不要向他人透露您的密码和身份信息。发现账号被他人使用时，请立即与本站联系。`,
    },
    {
      title: '如何保护账号和资金安全？',
      answer: `建议您做到以下几点：
①使用字母和数字组合的密码，不使用生日、手机号等容易猜到的密码；
②不要与其他网站使用相同的密码；
③定期修改密码；
④绑定本人正在使用的手机号，更换号码后及时更新；
⑤不要把密码和短信验证码告诉任何人，包括自称客服的人；
⑥不要在公用设备上保存密码，使用后及时退出登录；
⑦只从正规渠道下载客户端，不点击来历不明的链接；
⑧只在本站充值，不向个人账户转账；
⑨发现账号或资金异常，立即修改密码并联系客服。`,
    },
  ],
  documents: [
    { title: '服务协议', page: '/public/protocol' },
    { title: '战绩红人付费推荐协议', page: '/public/expertProtocol' },
    { title: '专家解读和推荐服务协议', page: '/public/formalExpertProtocol' },
    { title: '隐私政策', page: '/public/privacy' },
    { title: '专家包月私推服务协议', page: '/public/push-protocol' },
    { title: '金币服务协议', page: '/public/gold-protocol' },
  ],
};
