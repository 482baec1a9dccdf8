import { boot } from '../boot.web';
import { system } from './phone.web';

// Handles events by which the phone controls the page.
system?.on('exit', () => location.replace(`/phone/${boot.key}/closed`));
system?.on('restart', () => location.reload());
system?.on('vibrate', ({ milliseconds }) => void navigator.vibrate?.(milliseconds));
// Copies to the computer's clipboard as well, so that other programs can paste it.
system?.on(
  'clipboard_changed',
  ({ text }) => void navigator.clipboard?.writeText(text).catch(() => {}),
);
