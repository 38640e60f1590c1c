import { isString, isUrl } from './guards';

/** A picture's address as it can be asked for: a file's name may have a blank in it. Nothing for anything else. */
export function pictureUrl(value: unknown): string | undefined {
  const url = isString(value) ? value.trim().replace(/\s/g, '%20') : undefined;
  return isUrl(url) ? url : undefined;
}
