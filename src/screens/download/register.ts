import { registerModal } from '@/components';
import { quietly } from '@/services/quietly';
import { FirstDownloadModal } from './dialogs/FirstDownloadModal';
import { clearWorkFiles } from './model/workFolder';

export function register(): void {
  registerModal('FirstDownloadModal', { modal: FirstDownloadModal, backBehavior: 'pop' });
  // Deletes the output of conversions that were interrupted by the end of the app.
  quietly(clearWorkFiles('part_'));
}
