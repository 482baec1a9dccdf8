/*
 * Fills the shared RecordsPage with the transcription records: the controller supplies the data,
 * ListItem draws each row, and the banner opens the list of supported platforms.
 */
import { headerScale, ImageButton } from '@/components';
import { navigate } from '@/services/navigation';
import { RecordsPage } from '@/tasks';
import { IMG_TEXT_PARSE_WEB_TO_TEXT_SLOGAN } from '@/theme/pictures';
import { ListItem } from './ListItem';
import { TextParseRecordsController } from './TextParseRecordsController';

/**
 * The controller is fetched on render, so importing this module doesn't create it.
 */
export const TextParseRecordsScreen = () => (
  <RecordsPage
    records={TextParseRecordsController.shared()}
    Record={ListItem}
    banner={
      <ImageButton
        source={IMG_TEXT_PARSE_WEB_TO_TEXT_SLOGAN}
        width={171.67 * headerScale}
        height={37.67 * headerScale}
        accessibilityLabel="支持的平台"
        onPress={() => navigate('PlatformSupport', { tabType: 'web' })}
      />
    }
    emptyText="暂无转写记录"
    endText="没有更多了"
  />
);
