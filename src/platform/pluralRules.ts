// Browsers and Node bring Intl.PluralRules.
export {};
