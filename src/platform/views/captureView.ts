/*
 * Looks up the native tag of a view and lets the phone's snapshot module write the picture,
 * passing null for omitted sizes.
 */
import { findNodeHandle } from 'react-native';
import { module } from '../module';
import type { CaptureView } from './captureTypes';

export const captureView: CaptureView = async (view, path, { quality = 1, width, height } = {}) => {
  const tag = findNodeHandle(view.current);
  const phone = module('ViewSnapshot');
  if (!tag || !phone) throw new Error('没有可保存的内容');
  await phone.capture(tag, path, quality, width ?? null, height ?? null);
};
