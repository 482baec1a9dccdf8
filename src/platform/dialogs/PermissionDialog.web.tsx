/*
 * Asks the user for one Android permission in the style of the system's question. The three
 * buttons answer granted, denied or never ask again, while closing the card gives a separate
 * answer, 'closed'.
 */
import { Text } from 'react-native';
import { look } from './look.web';
import { Button, Frame } from './parts.web';
import type { Shown } from './shownDialog.web';

/**
 * Keys lack the common prefix. The phrases are set into the middle of the question, so each must
 * read on after the app's title.
 */
const deeds: Record<string, string> = {
  CAMERA: '拍摄照片和录制视频',
  RECORD_AUDIO: '录制音频',
  READ_MEDIA_IMAGES: '访问您的照片和视频',
  READ_MEDIA_VIDEO: '访问您的照片和视频',
  READ_MEDIA_AUDIO: '访问您的音乐和音频',
  READ_EXTERNAL_STORAGE: '访问您的照片、媒体内容和文件',
  WRITE_EXTERNAL_STORAGE: '访问您的照片、媒体内容和文件',
  POST_NOTIFICATIONS: '向您发送通知',
  SYSTEM_ALERT_WINDOW: '显示在其他应用的上层',
};

export function PermissionDialog({ data, answer }: Shown<'permission'>) {
  const name = data.permission.replace('android.permission.', '');
  // A permission not listed above is shown by its short name, so VIBRATE yields “使用权限 VIBRATE”.
  const question = `要允许“${document.title}”${deeds[name] ?? `使用权限 ${name}`}吗？`;
  return (
    <Frame kind="card" title={question} close={() => answer('closed')}>
      <Text style={[look.title, { textAlign: 'center', marginBottom: 6 }]}>{question}</Text>
      <Button main text="允许" onPress={() => answer('granted')} />
      <Button text="不允许" onPress={() => answer('denied')} />
      <Button text="不允许，且不再询问" onPress={() => answer('never_ask_again')} />
    </Frame>
  );
}
