import { IMG_MODAL_BANNER_INFO } from '@/theme/pictures';
import { handlers } from '../handlers';
import { isRecord } from '../json';
import { hasActivityModalField, interceptActivityModals, showConfirmModal } from '../overlays';
import { Session, type UserInfo } from '../user/session';
import { markReported, runAfterCurrentStack, showRequestErrorToast } from './failures';
import { type ApiResponseEnvelope, RequestRejectError, ResponseCode } from './RequestRejectError';
import { type Call, send } from './send';

export interface RequestOptions extends Call {
  /** Shows nothing for ordinary failures and hands the whole answer to the caller. */
  silent?: boolean;
  /** The call logs somebody in, whoever is logged in by the time it is answered. */
  signsIn?: boolean;
}

interface Carried {
  token_info?: { token?: string };
  user_info?: UserInfo;
}

const reasonOf = ({ msg, code }: ApiResponseEnvelope): string => msg || `请求失败-${code}`;

/** One call to the app server; gives the answer's data, which may be absent on every path. */
export async function request<T = Record<string, unknown>>(
  options: RequestOptions,
): Promise<T | undefined> {
  const session = Session.shared();
  const { generation } = session;
  const envelope = await send(options);
  // What an answer says of the login counts only for the login that asked.
  const concernsLogin = options.signsIn || session.generation === generation;

  if (concernsLogin) takeLogin(envelope, options.signsIn);
  if (envelope.code === ResponseCode.OK) {
    // The server has done its work: a dialog that cannot open must not make that a failure.
    await interceptActivityModals(envelope).catch(() => false);
    return envelope.data as T | undefined;
  }
  throw await refuse(envelope, concernsLogin, options.silent);
}

function takeLogin({ code, data }: ApiResponseEnvelope, isNewLogin = false): void {
  // While an account waits to be deleted, its token serves to withdraw that, but nobody is logged in.
  const isPending = Number(code) === ResponseCode.ACCOUNT_LOGOFF_PENDING;
  if (code !== ResponseCode.OK && !isPending) return;
  const { token_info, user_info } = (data ?? {}) as Carried;
  const token = token_info?.token;
  // An empty record would take the place of a good one, and without a token nobody has logged in.
  const isUser = isRecord(user_info) && Object.keys(user_info).length > 0 && (token || !isNewLogin);
  Session.shared().take({ token, user: isUser && !isPending ? user_info : undefined, isNewLogin });
}

/** Reacts to the code and gives what the caller is rejected with. */
async function refuse(
  envelope: ApiResponseEnvelope,
  concernsLogin: boolean,
  silent = false,
): Promise<RequestRejectError> {
  const { code, msg } = envelope;
  if (Number(code) === ResponseCode.ACCOUNT_LOGOFF_PENDING) {
    if (concernsLogin) handlers.showLogoffPending(msg || '');
    return new RequestRejectError(ResponseCode.ACCOUNT_LOGOFF_PENDING, concernsLogin);
  }
  if (code === ResponseCode.LOGIN_INVALID) {
    if (!concernsLogin) return new RequestRejectError(code);
    await Session.shared().expire();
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

/** Tells that credits are missing; the dialog only informs. */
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
