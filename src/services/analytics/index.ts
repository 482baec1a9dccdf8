export { UmengEventId } from './events';
export { UmengHelper } from './UmengHelper';
