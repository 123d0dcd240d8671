// For writes of an earlier run, which are answered before their screens open.
import '@/features/daily/day/sentLater';
import '@/features/quality/sentLater';
import '@/steel/sentLater';
import { PhotoProgress } from '@/shared/report/PhotoProgress';
import Root from '@/shell/entry/Root';

export { ErrorBoundary, unstable_settings } from '@/shell/entry/Root';

export default function Layout() {
  return (
    <>
      <Root />
      <PhotoProgress />
    </>
  );
}
