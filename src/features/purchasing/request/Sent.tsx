import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { LinkList } from '@/shared/rich/LinkList';
import { TrText } from '@/ui/TrText';
import { C } from '@/ui/theme';
import { type Place, requestHref } from '../rules/places';

type Props = { place: Place; made: { id: number; no: string }[] };

/** In place of the form once it has been sent: the way to what came of it. */
export const Sent = ({ place, made }: Props) => (
  <Panel>
    <TrText aria-live="polite" style={[WT.bodyB, { color: C.ok }]}>
      {wt('p5.buy.sent', { n: made.length })}
    </TrText>
    <LinkList
      rows={made.map(({ id, no }) => ({
        key: id,
        title: dotted(wt('p5.buy.title'), no),
        href: requestHref(place, id),
      }))}
    />
  </Panel>
);
