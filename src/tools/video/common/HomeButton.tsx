import { PressableIcon } from '@/components';
import { switchToTab } from '@/services/navigation';

/** Returns from a result screen to the home tab. */
export const HomeButton = () => (
  <PressableIcon
    icon="home_active"
    size={24}
    hitSlop={8}
    accessibilityLabel="回首页"
    onPress={() => switchToTab('Home')}
  />
);
