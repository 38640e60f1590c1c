import { Accuracy, getCurrentPositionAsync } from 'expo-location';
import type { Geolocation } from './types/geolocation';

export type * from './types/geolocation';

export const geolocation: Geolocation = {
  getCurrentPosition: ({ enableHighAccuracy, timeout }) =>
    new Promise((resolve, reject) => {
      const timer = setTimeout(() => reject(new Error('No position in time')), timeout);
      getCurrentPositionAsync({
        accuracy: enableHighAccuracy ? Accuracy.High : Accuracy.Balanced,
        mayShowUserSettingsDialog: false,
      })
        .then(({ coords: { latitude, longitude } }) => resolve({ latitude, longitude }), reject)
        .finally(() => clearTimeout(timer));
    }),
};
