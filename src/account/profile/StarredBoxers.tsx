/*
 * Puts the fan's stars under a section title, either as a shortened list whose rows open the
 * boxer's profile, or as one line of text when there are none. It holds no state and keeps the
 * order in which the boxers come. `loading` only goes down to the rows, so an empty list shows its
 * text even while records are being fetched.
 */
import { Card } from '@/components/Card';
import { SectionTitle } from '@/components/titles';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { BodyText } from '@/theme/texts';
import { ShortList } from './ShortList';
import { UserProfileBoxerListItem, type StarredBoxer } from './UserProfileBoxerListItem';

/** The boxers who got the fan's stars. */
export function StarredBoxers({ boxers, loading }: { boxers: readonly StarredBoxer[]; loading: boolean }) {
  const t = useTranslate();
  const navigation = useAppNavigation();
  return (
    <>
      <SectionTitle title={t('userProfile.starredBoxers')} />
      {boxers.length === 0 ? (
        <Card cardBottom>
          <BodyText>{t('userProfile.noStarredBoxers')}</BodyText>
        </Card>
      ) : (
        <ShortList
          items={boxers}
          renderItem={(item) => (
            <UserProfileBoxerListItem
              key={item.boxerId}
              item={item}
              loading={loading}
              onPress={({ boxerId }) => navigation.navigate('BoxerProfile', { id: boxerId })}
            />
          )}
        />
      )}
    </>
  );
}
