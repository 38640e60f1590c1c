/*
 * Reads the link and the notification that the app was started with, and shows both as selectable
 * text. The two requests run side by side, so each appears as soon as it is there.
 */
import { useEffect, useState } from 'react';
import { InitialNotification } from '@/notifications/InitialNotification';
import { UrlLinking } from '@/platform/linking';
import { H5, SmallText } from '@/theme/texts';
import { CardWithCollapsed } from '../cards/CardWithCollapsed';
import { toJson } from '../cards/toJson';

/**
 * A failed request ends as undefined, the same as one not yet answered, so its place stays empty.
 */
const none = () => undefined;

/** What started the app. */
export function InitialData() {
  const [url, setUrl] = useState<string | null>();
  // Null means an answer without a notification and is printed as "null"; undefined prints
  // nothing.
  const [notification, setNotification] = useState<object | null>();
  useEffect(() => {
    void UrlLinking.getInitialUrl().catch(none).then(setUrl);
    void InitialNotification.getInitialNotification().catch(none).then(setNotification);
  }, []);
  return (
    <CardWithCollapsed title="Initial data">
      <SmallText selectable>
        <H5>Url: </H5>
        {url}
      </SmallText>
      <SmallText selectable>
        <H5>Notification: </H5>
        {notification === undefined ? '' : toJson(notification)}
      </SmallText>
    </CardWithCollapsed>
  );
}
