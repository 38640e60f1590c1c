import { NativeModules } from 'react-native';
import type { WidgetBridge } from './types/device';

export type { WidgetBridge } from './types/device';

export const widgetBridge = NativeModules.WidgetBridge as Partial<WidgetBridge> | undefined;
