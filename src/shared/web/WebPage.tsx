import { useRoute } from '@/shell/nav/route';
import { Screen } from '@/ui/Screen';
import { SiteFrame } from './SiteFrame';

/** A page of the web platform that has no screen of its own. */
export default function WebPage() {
  const { href = '/home.php' } = useRoute().params;
  return (
    <Screen scroll={false} pad={false}>
      <SiteFrame href={href} />
    </Screen>
  );
}
