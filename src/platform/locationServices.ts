import { systemUi } from './standIns/systemUi';

export type LocationServicesOptions = { interval?: number };

let isOn = true;

export const isLocationServicesOn = (): boolean => isOn;

/** Plays the switch in the system's quick settings. */
export function setLocationServices(on: boolean): void {
  isOn = on;
}

const refusal = () => Object.assign(new Error('The location services stay off'), { code: 'ERR00' });

/** Asks to switch the location services on; a refusal rejects with the code "ERR00". */
export function promptForEnableLocation(_options: LocationServicesOptions): Promise<'already-enabled' | 'enabled'> {
  if (isOn) return Promise.resolve('already-enabled');
  return new Promise((resolve, reject) => {
    systemUi.show({
      look: 'alert',
      title: 'For a better experience, your device will need to use Location Accuracy',
      buttons: [{ text: 'No, thanks' }, { text: 'Turn on' }],
      isCancelable: true,
      onAnswer(index) {
        isOn = index === 1;
        if (isOn) resolve('enabled');
        else reject(refusal());
      },
    });
  });
}
