import { boot } from '../boot.web';
import { system } from './phone.web';

// What the phone does to the page without being asked for an answer.
system?.on('exit', () => location.replace(`/phone/${boot.key}/closed`));
system?.on('restart', () => location.reload());
system?.on('vibrate', ({ milliseconds }) => void navigator.vibrate?.(milliseconds));
// The computer's other programs can paste what the app copied.
system?.on(
  'clipboard_changed',
  ({ text }) => void navigator.clipboard?.writeText(text).catch(() => {}),
);
