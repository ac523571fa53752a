/** Which addresses count as a visit of which part of the business. A captured number is the thing that was looked at. */
export const URL_REPORT_RULE: readonly { index: number; description: string; patterns: readonly RegExp[] }[] = [
  { index: 923155608, description: '即时比分栏目', patterns: [/^\/match-detail/, /^\/bk-match-detail/, /^\/tabs\/match/] },
  {
    index: 923155710,
    description: '数据工具栏目',
    patterns: [/^\/data/, /^\/special\/index/, /^\/special-data-list/, /^\/wind-mark-lis;/, /^\/special\//],
  },
  { index: 923155729, description: '比赛情报(资讯)栏目', patterns: [/^\/expert-replay\/\d+/] },
  { index: 923155847, description: '足篮球推荐详情', patterns: [/^\/plan\/(\d+)/] },
  { index: 923174851, description: '足篮球解读详情', patterns: [/^\/tjInterpretation\/(\d+)/] },
  { index: 923175157, description: '专家解读/推荐栏目', patterns: [/^\/tjInterpretation\/\d+/, /^\/plan\/\d+/] },
];
