import type { StandIn } from '../stand-in.ts';

export function core(server: StandIn): void {
  // Links of the product's web pages that open a page of the app instead.
  server.get('/api/app/config/router', () => [
    { reg: '/#/public/expertHome/(\\d+)', router: 'ExpertHomePage', match: [1], param: ['expertId'] },
    { reg: '/#/tjInterpretation/(\\d+)', router: 'JieduDetailPage', match: [1], param: ['id'] },
    { reg: '/#/plan/(\\d+)', router: 'PlanDetailPage', match: [1], param: ['id'] },
  ]);

  for (const kind of ['start', 'url', ':type']) server.get(`/api/statistic/report/${kind}`, () => ({}));
  server.post('/api/statistic/report/click', () => ({}));
}
