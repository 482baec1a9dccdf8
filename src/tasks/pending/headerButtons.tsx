import { observer } from 'mobx-react-lite';
import { navigate } from '@/services/navigation';
import type { RemoverMedium } from '../api/remover';
import { RecordsButton } from '../views/RecordsButton';
import {
  type AudioToolHistoryType,
  AudioToolRecordsController,
  VideoWatermarkRemoverRecordsController,
} from './countStores';

declare module '@/services/routes' {
  interface Routes {
    /** A deep link may open these without a type, or with an unknown one. */
    AudioToolRecords: { historyType?: AudioToolHistoryType } | undefined;
    VideoWatermarkRemoverRecords: { listMediaType?: RemoverMedium } | undefined;
  }
}

export const AudioVideoToolRecordsHeaderButton = observer(
  ({ historyType }: { historyType: AudioToolHistoryType }) => (
    <RecordsButton
      count={AudioToolRecordsController.shared().getParsingCount(historyType)}
      onOpen={() => navigate('AudioToolRecords', { historyType })}
    />
  ),
);

export const VideoWatermarkRemoverRecordsHeaderButton = observer(
  ({ listMediaType }: { listMediaType?: RemoverMedium }) => (
    <RecordsButton
      count={VideoWatermarkRemoverRecordsController.shared().parsingCount}
      onOpen={() => navigate('VideoWatermarkRemoverRecords', listMediaType && { listMediaType })}
    />
  ),
);
