import { NativeModules } from 'react-native';
import type { WidgetBridge } from './deviceTypes';

export type { WidgetBridge } from './deviceTypes';

export const widgetBridge = NativeModules.WidgetBridge as Partial<WidgetBridge> | undefined;
