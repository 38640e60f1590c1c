import { useEffect, useState } from 'react';
import { useUserAddedData } from '@/account/useUserAddedData';
import { H5 } from '@/theme/texts';
import { CardWithModal } from '../cards/CardWithModal';
import { toJson } from '../cards/toJson';

/** What the app keeps of the user's device and consents; without it there is no card. */
export function UserAddedDataModal() {
  const { getUserAddedData } = useUserAddedData();
  const [text, setText] = useState<string>();

  useEffect(() => {
    let isCurrent = true;
    getUserAddedData().then(
      (data) => isCurrent && setText(data && toJson(data, '\t\t')),
      () => isCurrent && setText(undefined),
    );
    return () => {
      isCurrent = false;
    };
  }, [getUserAddedData]);

  return text ? (
    <CardWithModal title="User added data">
      <H5 selectable>{text}</H5>
    </CardWithModal>
  ) : null;
}
