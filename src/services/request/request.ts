import { IMG_MODAL_BANNER_INFO } from '@/theme/pictures';
import { handlers } from '../handlers';
import { isRecord } from '../json';
import { hasActivityModalField, interceptActivityModals, showConfirmModal } from '../overlays';
import { Session, type UserInfo } from '../user/session';
import { markReported, runAfterCurrentStack, showRequestErrorToast } from './failures';
import type { TextFields } from './normalize';
import { type ApiResponseEnvelope, RequestRejectError, ResponseCode } from './RequestRejectError';
import { type Call, send } from './send';

export interface RequestOptions<T = unknown> extends Call {
  texts?: TextFields<T>;
  /** Shows no message for ordinary errors; the caller gets the full response with the rejection. */
  silent?: boolean;
  /** This call logs a user in, so its response counts even if the login has changed meanwhile. */
  signsIn?: boolean;
}

interface Carried {
  token_info?: { token?: string };
  user_info?: UserInfo;
}

/** The login that the server refused last, see `Session.generation`. */
let refusedLogin: number | undefined;

const reasonOf = ({ msg, code }: ApiResponseEnvelope): string => msg || `请求失败-${code}`;

/** Calls the app server and returns the response's `data`, of which any part may be missing. */
export async function request<T = Record<string, unknown>>(
  options: RequestOptions<T>,
): Promise<T | undefined> {
  const session = Session.shared();
  const { generation } = session;
  const envelope = await send(options);
  // What a response says about the login only counts if the login is still the one that sent the
  // request.
  const concernsLogin = options.signsIn || session.generation === generation;

  if (concernsLogin) takeLogin(envelope, options.signsIn);
  if (envelope.code === ResponseCode.OK) {
    // The server has done its work, so a dialog that fails to open must not turn this into an
    // error.
    await interceptActivityModals(envelope).catch(() => false);
    return envelope.data as T | undefined;
  }
  throw await refuse(envelope, concernsLogin, generation, options.silent);
}

function takeLogin({ code, data }: ApiResponseEnvelope, isNewLogin = false): void {
  // If the account is due for deletion, its token can only revoke that; the user is not logged in.
  const isPending = Number(code) === ResponseCode.ACCOUNT_LOGOFF_PENDING;
  if (code !== ResponseCode.OK && !isPending) return;
  const { token_info, user_info } = (data ?? {}) as Carried;
  const token = token_info?.token;
  // An empty record must not replace a good one, and a login response without a token is no login.
  const isUser = isRecord(user_info) && Object.keys(user_info).length > 0 && (token || !isNewLogin);
  Session.shared().take({ token, user: isUser && !isPending ? user_info : undefined, isNewLogin });
}

/** Handles an error code and returns the error for the caller. */
async function refuse(
  envelope: ApiResponseEnvelope,
  concernsLogin: boolean,
  login: number,
  silent = false,
): Promise<RequestRejectError> {
  const { code, msg } = envelope;
  if (Number(code) === ResponseCode.ACCOUNT_LOGOFF_PENDING) {
    if (concernsLogin) handlers.showLogoffPending(msg || '');
    return new RequestRejectError(ResponseCode.ACCOUNT_LOGOFF_PENDING, concernsLogin);
  }
  if (code === ResponseCode.LOGIN_INVALID) {
    const session = Session.shared();
    const isKnown = login === refusedLogin && !session.isLogin;
    if (!concernsLogin && !isKnown) return new RequestRejectError(code);
    if (concernsLogin) {
      refusedLogin = login;
      await session.expire();
    }
    showRequestErrorToast(msg || '登录失效，请重新登录');
    return markReported(new RequestRejectError(code));
  }
  if (code === ResponseCode.PHONE_ALREADY_USED)
    return new RequestRejectError(code, false, envelope);
  if (silent) return new RequestRejectError(code, false, envelope);
  if (hasActivityModalField(envelope)) {
    runAfterCurrentStack(() => void showDescribedModal(envelope));
    return new RequestRejectError(code, true);
  }
  if (code === ResponseCode.CREDITS_NOT_ENOUGH) {
    runAfterCurrentStack(() => showCreditsModal(msg));
    return new RequestRejectError(code, true, undefined, msg);
  }
  if (code === ResponseCode.QUOTA_EXCEEDED) {
    return new RequestRejectError(code, false, envelope, msg);
  }
  showRequestErrorToast(reasonOf(envelope));
  return markReported(new RequestRejectError(code, false, undefined, msg));
}

async function showDescribedModal(envelope: ApiResponseEnvelope): Promise<void> {
  const shown = await interceptActivityModals(envelope).catch(() => false);
  if (!shown) showRequestErrorToast(reasonOf(envelope));
}

/** Tells the user that he lacks credits. */
export const showCreditsModal = (msg?: string): void =>
  void showConfirmModal({
    bannerImage: IMG_MODAL_BANNER_INFO,
    bannerImageStyle: { width: 277, height: 96 },
    title: '温馨提示',
    description: msg || '当前积分不足',
    confirmButtonText: '我知道了',
    hideCancelButton: true,
    showCloseButton: true,
  });
