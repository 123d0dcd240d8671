import { useState } from 'react';
import { keysOf } from '@/core/keys';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { NoteBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { Tabs } from '@/kit/Tabs';
import { Tag } from '@/kit/Tag';
import { useTabOfSheet } from '@/kit/useSheet';
import type { SeriesHost } from '../base/host';
import { CloseTab } from './CloseTab';
import { Info, infoForm } from './Info';
import { People } from './People';
import { Prices } from './Prices';
import { Products } from './Products';

/** What a series is, who answers for it, what it makes and what that costs. */
export function Setup({ host }: { host: SeriesHost }) {
  const { sid, data: boot, params } = host;
  const { sp, setup } = boot;
  // It stands here, as it is to outlive the change of tabs.
  const info = useDraft(`series ${sid} info`, infoForm(boot));
  const [chosen, setTab] = useState(params.step);
  useTabOfSheet(`series people ${sid}`, () => setTab('resp'));
  if (!setup) return null;

  const canWrite = setup.level === 'w';
  const canEditProducts = canWrite || boot.view === 'shop';
  const views = {
    info: <Info {...{ host, canWrite }} draft={info} />,
    resp: <People {...{ host, setup, canWrite }} />,
    products: <Products host={host} canEdit={canEditProducts} />,
    ...(setup.mgr && { prices: <Prices host={host} />, close: <CloseTab host={host} setup={setup} /> }),
  };
  const tabs = keysOf(views);
  const tab = tabs.find(name => name === chosen) ?? 'info';

  return (
    <>
      {/* That it is closed stands in the head of all its pages. */}
      {sp.status !== 'closed' && <Tag text={wt('p5.ser.active')} tone="done" />}
      {!!params.new && <NoteBox>{wt('p5.ser.su.new_note')}</NoteBox>}
      {!canWrite && <NoteBox>{wt('p5.ser.su.readonly')}</NoteBox>}
      <Tabs
        tight
        options={tabs.map((name, place) => [name, `${place + 1}. ${wt(`p5.ser.su.${name}`)}`])}
        value={tab}
        onChange={setTab}
      />
      <Panel title={wt(`p5.ser.su.${tab}`)} bodyStyle={{ gap: 12 }}>
        {views[tab]}
      </Panel>
    </>
  );
}
