/*
 * Registers the app's root component and renders it into the `root` element.
 */
import { AppRegistry } from 'react-native';
import { App } from '@/app/App';
import { name } from '@/app/descriptor';

AppRegistry.registerComponent(name, () => App);
AppRegistry.runApplication(name, { rootTag: document.getElementById('root') });
