// The deployment record: where this build finds its servers, and as what it was shipped.
// The stand-in servers answer on the page's own address; a phone's emulator finds them on the machine it runs on.
const host = { android: 'http://10.0.2.2:5200', ios: 'http://localhost:5200' }[globalThis.Capacitor?.getPlatform()] ?? location.origin;

globalThis.AppConfig = {
  apiHost: host,
  h5Host: host,
  sportDataHost: host,
  domainList: [host],
  ip: host,
  env: 'beta',
  agentId: '2335040',
  packageId: 'com.zenqo.velqopro',
  appVersion: '8.1.3',

  // Encrypts passwords and puzzle answers on their way to the server; the server holds the private key.
  // This is the stand-in's sample key: each deployment names its own.
  publicKey:
    'MIGfMA0GCSqGSIb3DQEBAQUAA4GNADCBiQKBgQCoMvBzJpjsX3HBGu7kCENhrp2H' +
    'l9LEZL7jYEO8VA+HrjoQHAFR9D6yuy0ms2Japj+ArtRJOd88xeO3AS0IBjqUkmjV' +
    'jrxMnA/SHVWdpGavBVByfCX46yYFFAOyfW88GiLwBChUdO//T2BAJ/kRPBCdclpo' +
    '5FOvCTiAfiIU6fFKEwIDAQAB',
  // An API host tried first on channel 2335048 only.
  extraHost: '',
  // Links of this domain in articles open in the browser page, all others in the app's own page where it has one.
  webDomain: '',
  // On this host a broken click report is shown instead of only logged.
  testHost: '',
  recordNo: '粤ICP备00000000号',
  // The public page where anyone can look up that number.
  recordPage: 'https://beian.miit.gov.cn/',
  shareImage: location.origin + '/assets/img/share.png',
  // Serves the league logos that have fixed addresses.
  imageHost: host,
  contact: {
    tel: '4000000000',
    telStr: '400 000 0000',
    email: 'service@example.com',
    wxNumber: 'velqo-service',
    name: '小维',
    qrCode: location.origin + '/assets/img/app-img/app_kf_qrcode.jpg',
  },
  // Who stands in the agreements, by the name the app ships under; `default` for all others.
  companies: { Velqo比分: '示例体育科技有限公司', default: '示例科技有限公司' },
};
