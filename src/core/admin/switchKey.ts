/** Where an administrator's switch is stored. */
export const adminSwitchKey = (name: string): string => `admin_${name}`;
