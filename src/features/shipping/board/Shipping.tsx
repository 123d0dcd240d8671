import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useWebDict, wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Row } from '@/kit/Row';
import { Tabs } from '@/kit/Tabs';
import { useFleetingText } from '@/kit/useFlash';
import { useNews } from '@/kit/useNews';
import { usePageSheet, useTabOfSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { push } from '@/shell/links/go';
import { MoreLink } from '@/shell/links/MoreLink';
import { useHere } from '@/shell/nav/route';
import { PackagesTab } from '../packages/PackagesTab';
import { PackLists } from '../packlists/PackLists';
import type { ShippingBoot } from '../records';
import type { BoardHost, ShippingSheet } from './host';
import { MadeNote } from './MadeNote';
import { Planning } from './Planning';
import { HeldChoices, packings } from './packing';
import { Sheets } from './Sheets';
import { ShipLog } from './ShipLog';
import { useBoard } from './useBoard';
import { viewsOf } from './views';

/** Long enough to put the hand on it. */
const MADE_MS = 10_000;

/** A package comes into view once, not each time that its tab opens. */
const SOUGHT_MS = 1000;

/** The trucks to the site, from their plan to what arrived. */
export default function Shipping() {
  const { pid, params } = useHere();
  if (params.tab === 'pack' || params.legacy === '1') return <PackLists key={pid} pid={pid} />;
  return <Board key={`${pid} ${params.view}`} pid={pid} isIncoming={params.view === 'in'} first={params.tab} />;
}

type Props = {
  pid: number;
  /** Opened to see what comes. */
  isIncoming: boolean;
  /** The tab to begin with. */
  first?: string;
};

function Board({ pid, isIncoming, first }: Props) {
  const dict = useWebDict('p5.', 'shp.', 'common.');
  const { query, look, send } = useBoard(pid);
  const [open, openSheet, closeSheet] = usePageSheet<ShippingSheet>(`shipping ${pid}`);
  const packing = packings(pid);
  const [etas, setEtas] = useState<BoardHost['etas']>({});
  const [chosen, choose] = useState(first);
  useTabOfSheet(`packages ${pid}`, () => choose('sent'));
  const [news, tell] = useNews();
  const [made, tellMade] = useFleetingText(MADE_MS);
  const [sought, seek] = useFleetingText(SOUGHT_MS);

  const boot = dict.ready ? query.data : null;
  const isOnSite = isIncoming || boot?.role === 'ss';
  const views = boot ? viewsOf(boot, isOnSite) : [];
  const [view = 'plan'] = views.find(([name]) => name === chosen) ?? views[0] ?? [];
  // The same until the board changes: what only opens a sheet or says something draws no part again.
  const host = useMemo<BoardHost | null>(
    () =>
      boot && {
        pid,
        data: boot,
        canPack: !!boot.can.pack && !isOnSite,
        send,
        look,
        packing,
        etas,
        setEta: (plan, day) => setEtas(now => ({ ...now, [plan]: day })),
        openSheet,
        tell(message) {
          // Both stand in the same place.
          tellMade('');
          tell(message);
        },
        tellMade: id => tellMade(String(id)),
        seek: id => seek(String(id)),
      },
    [boot, isOnSite, etas],
  );
  const madePack = boot?.packs.find(({ id, st }) => String(id) === made && st === 'prep');
  return (
    <View style={styles.screen}>
      <DataPage
        q={query}
        dict={dict}
        head={
          <PageHead
            pid={pid}
            title={wt(isOnSite ? 'p5.ship.title_in' : 'p5.ship.title') || ' '}
            sub={boot ? whoText(boot, isOnSite) : undefined}
          >
            {boot && (
              <Row style={styles.links}>
                <MoreLink
                  title={wt('p5.ship.work')}
                  onPress={() => push({ pathname: '/tracking', params: { pid: String(pid) } })}
                />
                {(!isOnSite || boot.can.recv) && (
                  <MoreLink
                    title={wt('p5.ship.board')}
                    onPress={() => push({ pathname: '/shipping', params: { pid: String(pid), tab: 'pack' } })}
                  />
                )}
              </Row>
            )}
          </PageHead>
        }
      >
        {() =>
          host && (
            <>
              <Tabs tight options={views} value={view} onChange={choose} />
              {view === 'plan' && <Planning host={host} />}
              {view === 'log' ? <ShipLog pid={pid} /> : <PackagesTab host={host} tab={view} sought={sought} />}
            </>
          )
        }
      </DataPage>
      {boot && <HeldChoices boot={boot} store={packing} />}
      {host && open && <Sheets host={{ ...host, closeSheet }} open={open} />}
      {news}
      {view === 'plan' && madePack && (
        <MadeNote
          pack={madePack}
          onOpen={() => {
            seek(made);
            tellMade('');
          }}
        />
      )}
    </View>
  );
}

/** As whom the user is here, and what he may do. */
const whoText = ({ role, can }: ShippingBoot, isOnSite: boolean) =>
  isOnSite && role === 'ss'
    ? wt('p5.ship.who_ss')
    : dotted(wt('p5.ship.who', { r: wt(`p5.role.${role || 'vw'}`) }), can.pack && wt('p5.ship.who_pack'));

const styles = StyleSheet.create({ screen: { flex: 1 }, links: { marginTop: 8, columnGap: 20 } });
