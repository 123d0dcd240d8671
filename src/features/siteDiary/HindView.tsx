import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted, lang } from '@/core/texts';
import { shortNumber } from '@/core/written';
import { FactLine } from '@/kit/Fact';
import { NoteBox } from '@/kit/notices';
import { Sheet } from '@/kit/Sheet';
import { openHref } from '@/shell/links/openHref';
import { useDiary } from './host';
import type { DiaryHind } from './records';

/** A notice of hindrance in short. */
export function HindView({ hindrance, onClose }: { hindrance: DiaryHind; onClose: () => void }) {
  const { pid } = useDiary();
  const { no, cat, status, resp, from, to, tf, tt, days, desc, aff, tasks } = hindrance;
  const begin = dotted(fmtD(from), tf && [tf, tt].filter(Boolean).join(' – '));
  const period = to ? `${begin} – ${fmtD(to)}` : dotted(begin, wt('dy.ongoing'));
  const held = [aff[lang()] || aff.tr, ...tasks].filter(Boolean).join(', ');

  function openRegister() {
    onClose();
    openHref(`/project_reports.php?pid=${pid}#hind`);
  }

  return (
    <Sheet
      visible
      title={dotted(no, wt(`dy.cat.${cat}`))}
      sub={wt(`dy.hs.${status}`) || status}
      onClose={onClose}
      actions={[{ label: wt('dy.h_more_link'), onPress: openRegister }]}
    >
      <FactLine label={wt('dy.h_resp')} value={wt(`dy.resp.${resp}`)} />
      <FactLine
        label={wt('dy.h_period')}
        value={dotted(period, toNumber(days) !== 0 && wt('dy.h_days', { n: shortNumber(days, 1) }))}
      />
      {!!held && <FactLine label={wt('dy.h_aff')} value={held} />}
      <FactLine label={wt('dy.h_what')} value={desc} />
      <NoteBox>{wt('dy.h_more')}</NoteBox>
    </Sheet>
  );
}
