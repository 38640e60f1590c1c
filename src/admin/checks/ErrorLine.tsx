/*
 * Renders a failure message in the theme's error colour, selectable so it can be copied, and
 * nothing while the text is empty.
 */
import { useTheme } from '@/theme';
import { BodyText } from '@/theme/texts';

/** The last failure of a check. */
export function ErrorLine({ text }: { text: string }) {
  const { error } = useTheme().theme.adminDashboard;
  return text ? (
    <BodyText selectable style={{ color: error }}>
      {text}
    </BodyText>
  ) : null;
}
