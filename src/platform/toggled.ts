/** The state of a button that stays pressed: a browser knows it as that, phones as selected. */
export const toggled = (isOn: boolean) => ({ 'aria-pressed': isOn, accessibilityState: { selected: isOn } });
