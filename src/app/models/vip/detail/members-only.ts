import type { ApiError } from '@app/core/http/api-error';

import { NEED_VIP } from '../catalog/vip-special-data-service';

/** Says in the app's words that only members see the data. */
export async function membersOnly<T>(answer: Promise<T>): Promise<T> {
  try {
    return await answer;
  } catch (error) {
    const { errorCode } = error as ApiError;
    throw errorCode === NEED_VIP ? ({ errorCode, errorMsg: '无权限访问' } satisfies ApiError) : error;
  }
}
