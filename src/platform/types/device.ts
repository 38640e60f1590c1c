import type { Subscription } from '../inner/listeners';

// Types that a phone's module and its stand-in share.

export type SystemButton = { text: string; style?: 'default' | 'cancel' | 'destructive' };
export type SystemSwitch = { label: string; isOn: () => boolean; toggle(): void };

/** What the system shows over the app: an alert, a sheet from below or another app's page. */
export type SystemDialog = {
  look: 'alert' | 'sheet' | 'page';
  title: string;
  message?: string;
  fields?: { label: string; value: string }[];
  switches?: SystemSwitch[];
  /** A web address that a browser can really open. */
  link?: string;
  buttons: SystemButton[];
  /** Back, or a touch beside it, closes it too. */
  isCancelable?: boolean;
  /** Gets the position of the pressed button; none when it was cancelled. */
  onAnswer(index?: number): void;
};

export type SystemUi = {
  dialogs(): readonly SystemDialog[];
  subscribe(listener: () => void): Subscription;
  show(dialog: SystemDialog): void;
  answer(dialog: SystemDialog, index?: number): void;
  /** Presses a button of the topmost dialog by its text. */
  press(text: string): void;
  /** The hardware back button; true while a dialog takes it. */
  back(): boolean;
};

export type AlertButton = SystemButton & { onPress?: () => void };
export type AlertOptions = { cancelable?: boolean; onDismiss?: () => void };

/** True consumes the press. */
export type BackPressHandler = () => boolean | undefined;

export type KeyboardEventName = 'keyboardWillShow' | 'keyboardDidShow' | 'keyboardWillHide' | 'keyboardDidHide';
export type KeyboardEasing = 'easeIn' | 'easeInEaseOut' | 'easeOut' | 'linear' | 'keyboard';
export type KeyboardMetrics = { screenX: number; screenY: number; width: number; height: number };
export type KeyboardEvent = { duration: number; easing: KeyboardEasing; endCoordinates: KeyboardMetrics };

export type ShareContent = { message: string };
export type ShareResult = { action: 'sharedAction' | 'dismissedAction' };

export type CalendarEvent = {
  title: string;
  /** ISO 8601 in UTC, with milliseconds. */
  startDate: string;
  endDate: string;
  location?: string;
  notes?: string;
  url?: string;
  allDay: boolean;
};
/** Android says "DONE" whether or not the event was saved. */
export type CalendarResult = { action: 'CANCELED' | 'SAVED' | 'DONE' };

export type BarMode = 'light' | 'dark';
export type BarStyle = 'light-content' | 'dark-content';

export type AdvertisingInfo = { isAdTrackingLimited: boolean };

/** The app's own native module behind the home-screen widget. */
export type WidgetBridge = { setSnapshot(json: string): Promise<void> };

/** The launch picture. Android may have the library's module, the system's own, or both. */
type SplashModule = { hide?: (options?: { fade: boolean }) => Promise<void> | void };
export type Splash = { module?: SplashModule; native?: SplashModule };
