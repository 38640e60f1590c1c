import { useState } from 'react';
import { isSameRecord, type RecordKey } from '../utils/recordKey';

/**
 * By what a page asks for its record: the number, or else the uuid. Links name by the one what lists open by the other,
 * and lead nowhere else than where somebody reads it already.
 */
export function useRecordKey(asked: RecordKey) {
  const name = asked.id || asked.uuid;
  const [key, setKey] = useState(name);
  return {
    key,
    /** Hears in every drawing what has loaded under the key. */
    follow(loaded: RecordKey | undefined): void {
      const isRead = loaded && (asked.id || loaded.uuid) && isSameRecord(asked, loaded);
      if (key !== name && !isRead) setKey(name);
    },
  };
}
