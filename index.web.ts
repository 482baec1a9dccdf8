import { AppRegistry } from 'react-native';
import { App } from '@/app/App';
import { name } from '@/app/descriptor';

AppRegistry.registerComponent(name, () => App);
AppRegistry.runApplication(name, { rootTag: document.getElementById('root') });

// The layout is scaled once, to the width that the window has at the start.
// The browser's zoom rounds the frame's width by a pixel, which must not cost the user his work.
const width = window.innerWidth;
window.addEventListener('resize', () => {
  if (Math.abs(window.innerWidth - width) > 1) window.location.reload();
});
