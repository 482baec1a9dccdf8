import { AppRegistry } from 'react-native';
import { App } from '@/app/App';
import { name } from '@/app/descriptor';
import { navigationRef } from '@/services/navigation';

/** Leaves time to store what the last screen has handed over to a tab. */
const RESTART_DELAY_MS = 1000;

AppRegistry.registerComponent(name, () => App);
AppRegistry.runApplication(name, { rootTag: document.getElementById('root') });

// The layout is scaled once, to the width that the window has at the start.
const width = window.innerWidth;
let restart: ReturnType<typeof setTimeout> | undefined;

/** Restarts for another width only on the tabs, because the other screens hold unsaved work. */
function fitWindow(): void {
  clearTimeout(restart);
  // The browser's zoom rounds the frame's width by a pixel.
  const fits = Math.abs(window.innerWidth - width) <= 1;
  if (!fits && !navigationRef.canGoBack()) {
    restart = setTimeout(() => window.location.reload(), RESTART_DELAY_MS);
  }
}
window.addEventListener('resize', fitWindow);
navigationRef.addListener('state', fitWindow);
