/*
 * Shows a boxer's number of stars to administrators and nothing to others. The count comes from
 * the vote context around the list, so the label makes no request of its own.
 */
import { useAdminKeySelector } from '@/core/admin/flags';
import { useTranslate } from '@/core/shared/text';
import { createThemeStyles, useThemeStyles } from '@/theme';
import { H5 } from '@/theme/texts';
import { useBoxerVoteContext } from '../fans/BoxerVoteProvider';

/** A boxer's stars, for administrators. */
export function FanScore({ boxerId }: { boxerId: string }) {
  // `Score` is a component of its own so that its hooks run for administrators only.
  return useAdminKeySelector('isAdmin') ? <Score boxerId={boxerId} /> : null;
}

function Score({ boxerId }: { boxerId: string }) {
  const t = useTranslate();
  const { text } = useThemeStyles(themeStyles);
  // Outside a provider there is no context, and the label shows 0.
  const count = useBoxerVoteContext()?.getCount(boxerId) ?? 0;
  return (
    <H5 style={text}>
      {t('boxerProfile.info.fanScore')}: {count}
    </H5>
  );
}

const themeStyles = createThemeStyles(({ boxers }) => ({
  text: { color: boxers.section.item.color, opacity: 0.7 },
}));
