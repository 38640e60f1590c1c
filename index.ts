import 'react-native-gesture-handler';
import 'react-native-reanimated';
import { start } from './src/app/entry';

// Modules of the app read the device's stores while they load, so the app comes after them.
start(() => require('./src/app/register'));
