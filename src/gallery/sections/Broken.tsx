/*
 * Shows the broken screen with a way back and a retry that does nothing.
 */
import { BrokenScreen } from '@/components/screens/BrokenScreen';

export default function Broken() {
  return <BrokenScreen hasBack onRetry={() => {}} />;
}
