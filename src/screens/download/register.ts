import { registerModal } from '@/components';
import { quietly } from '@/services/quietly';
import { FirstDownloadModal } from './dialogs/FirstDownloadModal';
import { clearWorkFiles } from './model/workFolder';

export function register(): void {
  registerModal('FirstDownloadModal', { modal: FirstDownloadModal, backBehavior: 'pop' });
  // Conversions that were cut off when the app last ended.
  quietly(clearWorkFiles('part_'));
}
