import { PressableIcon } from '@/components';
import { switchToTab } from '@/services/navigation';

/** In the header of a result: closes the whole tool. */
export const HomeButton = () => (
  <PressableIcon
    icon="home_active"
    size={24}
    hitSlop={8}
    accessibilityLabel="回首页"
    onPress={() => switchToTab('Home')}
  />
);
