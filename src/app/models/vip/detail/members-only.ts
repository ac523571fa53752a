import type { ApiAnswer } from '@app/core/http/answers';
import type { ApiError } from '@app/core/http/api-error';
import type { AlertService } from '@app/core/overlays/alert-service';

import { NEED_VIP } from '../catalog/vip-special-data-service';

/** Says that only members see the data, and answers with none: to ask again would bring the same. */
export async function membersOnly<T extends ApiAnswer>(alert: AlertService, answer: Promise<T>): Promise<T> {
  try {
    return await answer;
  } catch (error) {
    if ((error as ApiError).errorCode !== NEED_VIP) throw error;
    void alert.msg('无权限访问');
    return {} as T;
  }
}
