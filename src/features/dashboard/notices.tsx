import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { AlertBox, NoteBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { LinkList } from '@/shared/rich/LinkList';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { LinkLine } from './LinkLine';
import type { ProjectOverview } from './records';
import type { ProjectSummary } from './summaryRecords';

type Manual = NonNullable<ProjectSummary['manual']>;

/** Parts without hours of their own. Only who plans can do something about them. */
export function ManualHours({ manual, canSwitch }: { manual: Manual; canSwitch: boolean }) {
  const n = manual.missing;
  if (!n) return null;
  if (!canSwitch) return <NoteBox>{wt('hg.man_info', { n })}</NoteBox>;
  return (
    <AlertBox title={wt('hg.ov_man_t', { n })}>{manual.counted ? wt('hg.man_counted') : wt('hg.man_not')}</AlertBox>
  );
}

type RisksProps = { risks: NonNullable<ProjectOverview['risks']>; pid: number };

export function Risks({ risks: { red, yellow }, pid }: RisksProps) {
  const text = <TrText style={red ? RED : undefined}>{wt('ov.risk_line', { r: red, y: yellow })}</TrText>;
  return <LinkLine text={<>{text} ·</>} link={wt('ov.risk_link')} onPress={() => openHref(`/risks.php?pid=${pid}`)} />;
}

type NcrProps = { follow: NonNullable<ProjectOverview['ncr_follow']>; pid: number };

/** Non-conformities that wait for the viewer. */
export function NcrFollow({ follow: { n, w, f }, pid }: NcrProps) {
  const parts = [w && wt('ov.todo_ncr_w', { n: w }), f && wt('ov.todo_ncr_f', { n: f })];
  return (
    <Panel title={wt('ov.todo')}>
      <LinkList
        rows={[
          {
            title: wt('ov.todo_ncr', { n }),
            sub: dotted(...parts),
            onPress: () => openHref(`/ncr.php?pid=${pid}&area=mine`),
            right: !!w && <Tag tone="bad" text={wt('ov.todo_check')} />,
          },
        ]}
      />
    </Panel>
  );
}

const RED = { ...WT.text, fontFamily: F.sb, color: W.red };
