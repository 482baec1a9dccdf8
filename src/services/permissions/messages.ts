/**
 * Holds the texts that explain a permission before the system is asked for it, all built with the
 * same button labels. `getPermissionMessage` looks one up by kind, and the keys of the lookup
 * table define which kinds exist.
 */
export interface PermissionMessage {
  title: string;
  message: string;
  purpose: string;
  agreeText: string;
  rejectText: string;
}

const messageOf = (title: string, message: string): PermissionMessage => ({
  title,
  message,
  purpose: '',
  agreeText: '同意',
  rejectText: '拒绝',
});

export const MICROPHONE_PERMISSION_MESSAGE = messageOf(
  '录音权限申请',
  '本次操作需要获取您的【声音信息】用于【音频处理功能】，我们将使用您的声音进行处理。请确保音频已获得本人授权同意。',
);
export const PHOTO_LIBRARY_PERMISSION_MESSAGE = messageOf(
  '相册权限申请',
  '本次操作需要访问您的【相册】用于【图片处理功能】，我们将读取您选择的图片进行处理。请确保照片已获得本人授权同意。',
);
export const CAMERA_PERMISSION_MESSAGE = messageOf(
  '相机权限申请',
  '本次操作需要获取您的【面部特征/声音信息】用于【拍摄处理功能】，我们将使用拍摄的照片或视频进行处理。请确保已获得本人授权同意。',
);
export const STORAGE_PERMISSION_MESSAGE = messageOf(
  '存储权限申请',
  '本次操作需要访问您的【存储空间】用于【文件保存功能】，我们将保存处理后的文件到您的设备。',
);
export const AUDIO_LIBRARY_PERMISSION_MESSAGE = messageOf(
  '音频库权限申请',
  '本次操作需要访问您的【音频文件】用于【音频处理功能】，我们将读取您选择的音频进行处理。',
);
/**
 * Not in the table below, so it has to be imported directly; looking it up by a kind would give
 * the microphone text.
 */
export const SHOOTING_PERMISSION_MESSAGE = messageOf(
  '拍摄权限申请',
  '本次操作需要获取您的【相机、麦克风、相册权限】用于【拍摄处理功能】，该功能需要访问您的面部特征和声音信息进行处理。请确保已获得本人授权同意。',
);

const messages = {
  MICROPHONE: MICROPHONE_PERMISSION_MESSAGE,
  PHOTO_LIBRARY: PHOTO_LIBRARY_PERMISSION_MESSAGE,
  CAMERA: CAMERA_PERMISSION_MESSAGE,
  STORAGE: STORAGE_PERMISSION_MESSAGE,
  AUDIO_LIBRARY: AUDIO_LIBRARY_PERMISSION_MESSAGE,
};
export type PermissionKind = keyof typeof messages;

/**
 * Accepts any string, and an unknown kind gets the microphone text. `Object.hasOwn` keeps
 * inherited names such as `toString` from counting as kinds.
 */
export const getPermissionMessage = (kind: PermissionKind | (string & {})): PermissionMessage =>
  Object.hasOwn(messages, kind) ? messages[kind as PermissionKind] : MICROPHONE_PERMISSION_MESSAGE;
