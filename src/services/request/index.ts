export { errorMessage, reportFailure } from './failures';
export {
  clearCustomApiHost,
  getApiHost,
  getCustomApiHost,
  getDefaultApiHost,
  isUsingCustomHost,
  setCustomApiHost,
} from './host';
export { normalize, type TextFields } from './normalize';
export {
  BASE_PARAMS,
  mergeParams,
  mergeUri,
  stringifyParams,
  updateBaseParams,
} from './params';
export {
  type ApiResponseEnvelope,
  getRejectCode,
  getRejectMsg,
  isDialogShown,
  RequestRejectError,
  ResponseCode,
} from './RequestRejectError';
export { type RequestOptions, request, showCreditsModal } from './request';
export { requestStream } from './send';
