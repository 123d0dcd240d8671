import { Empty } from '@/ui/Empty';
import { menuLabelFor } from '../../nav/matching';
import { useHere } from '../../nav/route';
import { useSideData } from '../../nav/side';
import { Page } from '../Page';
import { PageHead } from '../PageHead';

export const OTHER = 'Another screen.';

/** In a test, stands for every screen that it isn't about. */
export function OtherScreen() {
  const here = useHere();
  const side = useSideData(here.pid);
  return (
    <Page>
      <PageHead title={here.name === 'index' ? 'Start' : menuLabelFor(side, here)} />
      <Empty icon="tool" text={OTHER} />
    </Page>
  );
}
