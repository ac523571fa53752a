import type { ExpertApplyStatus } from '../../../src/app/experts/apply/apply-types.ts';
import { drawPicture } from '../../pictures/pictures.ts';
import { type Ask, Refusal, type StandIn } from '../../answering.ts';
import { loggedIn } from '../shared/logged-in.ts';

/** Members who want to sell tips. Nobody reviews them here: tests change `expertApplications` of the world. */
export function applications(server: StandIn): void {
  const { clock, expertApplications, sentPictures } = server.world;
  const timeText = (): string => new Date(clock.now()).toLocaleString('sv-SE');

  server.get('/api/uc/expertApply/applyStatus', (ask): ExpertApplyStatus => {
    const status = expertApplications.get(loggedIn(server, ask).memberId);
    if (!status) throw new Refusal('no_apply_expert', '您还未申请');
    return status;
  });
  // Whoever already is an expert has used his card for that sport.
  server.get('/api/uc/checkIdCardUsed/:kind', ask => {
    const { level, qiuFlag } = loggedIn(server, ask);
    return { isUsed: level > 0 && String(qiuFlag) === ask.path.kind };
  });
  server.post('/api/uc/formalExpertApply2', ask => {
    const { memberId, realName, nickName, certNo } = loggedIn(server, ask);
    const { applyReason, pickedId, frontImgPath, backImgPath } = ask.body;
    if (!applyReason || !pickedId || !frontImgPath || !backImgPath) throw new Refusal('data', '申请信息不完整');
    expertApplications.set(memberId, {
      realName: realName || nickName,
      // As read from the pictures of the card.
      certNo: certNo || '440106********1234',
      applyProgress: 1,
      expertApplyResult: { applyTime: timeText() },
    });
    return { isSuccess: true };
  });

  // League logos of fixed addresses.
  server.get('/images/pages/:file{.+\\.png}', ({ path, raw }) =>
    raw.body(drawPicture('league', path.file ?? '') ?? '', 200, { 'content-type': 'image/svg+xml' }),
  );

  const save = async (ask: Ask, field: string): Promise<string | undefined> => {
    const user = loggedIn(server, ask);
    const { [field]: file, memberId } = await ask.raw.req.parseBody();
    // The token says whose picture it is.
    if (memberId !== String(user.memberId)) return undefined;
    const name = file instanceof File ? sentPictures.add(new Uint8Array(await file.arrayBuffer())) : undefined;
    return name && `/pictures/sent/${name}`;
  };
  // File transfers read the answers as texts.
  server.post('/api/upload/expertApplyIDCard', async ask => {
    const idCardUrl = await save(ask, 'card');
    return JSON.stringify({ success: !!idCardUrl, idCardUrl });
  });
  server.post('/api/upload/expertApplyRecord', async ask => {
    const recordUrl = await save(ask, 'record');
    return JSON.stringify({ success: !!recordUrl, recordUrl });
  });
}
