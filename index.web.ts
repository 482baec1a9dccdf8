import { AppRegistry } from 'react-native';
import { App } from '@/app/App';
import { name } from '@/app/descriptor';

AppRegistry.registerComponent(name, () => App);
AppRegistry.runApplication(name, { rootTag: document.getElementById('root') });

// The layout is scaled once, to the width that the window has at the start.
const width = window.innerWidth;
window.addEventListener('resize', () => {
  if (window.innerWidth !== width) window.location.reload();
});
