/*
 * Explains expert interpretations and tips: what they are, how to view them, where to find those
 * already viewed and who may publish them. The two answers on viewing are shared with the common
 * questions. Steps such as ① and ② stand on lines of their own because answers are split at line
 * breaks.
 */
import type { HelpText } from '../question';
import { viewInterpretation, viewTip } from './shared-answers';

export const help: HelpText = {
  title: '专家解读',
  questions: [
    {
      title: '什么是专家解读？',
      answer: `专家解读是名人专家对比赛的分析文章，从球队状态、阵容和赔率等方面说明对比赛的看法，供您参考。`,
    },
    { title: '如何查看专家解读？', answer: viewInterpretation },
    {
      title: '在哪里找到我看过的解读？',
      answer: `登录后打开“我的”页面，点击“我的解读”，可以按状态、类型和时间筛选您看过的解读。`,
    },
    { title: '谁可以发布专家解读？', answer: `只有名人专家可以发布专家解读。` },
    {
      title: '如何发布专家解读？',
      answer: `名人专家在专门的发布系统中发布解读：
①登录发布系统；
②选择解读类型和玩法；
③填写解读内容并提交。`,
    },
    {
      title: '什么是推荐？',
      answer: `推荐是战绩红人和实验室用户对一场或多场比赛给出的选择和理由，分为付费推荐和免费推荐。`,
    },
    { title: '如何查看推荐？', answer: viewTip },
    {
      title: '在哪里找到我看过的推荐？',
      answer: `登录后打开“我的”页面，点击“我的推荐”，可以按状态、类型和时间筛选您看过的推荐。`,
    },
    {
      title: '谁可以发布推荐？推荐展示在哪里？',
      answer: `战绩红人可以发布付费推荐和免费推荐，展示在“红人推荐”；实验室用户只能发布免费推荐，展示在实验室。`,
    },
  ],
};
