import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import type { OverviewContext } from '@/features/dashboard/model';
import type { IssueGroup } from '@/features/dashboard/records';
import { Panel, Sec } from '@/kit/Panel';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { MoreLink } from '@/shell/links/MoreLink';
import { TrText } from '@/ui/TrText';
import { IssueRow } from './IssueRow';

const MOST_ROWS = 5;

const GROUPS: IssueGroup[] = ['tasks', 'insp', 'ncr'];

/** Tasks, inspections and non-conformities that are still open. */
export function Issues({ context: { overview, focus } }: { context: OverviewContext }) {
  const { issues } = overview;
  const order = focus === 'quality' ? [...GROUPS].reverse() : GROUPS;
  const groups = order.flatMap(name => (issues?.[name] ? [{ name, ...issues[name] }] : []));
  if (!groups.length) return null;
  return (
    <Panel flush title={wt('ov.i.title')}>
      {groups.map(({ name, open, late, href, items }, i) => {
        const more = toNumber(open) - MOST_ROWS;
        return (
          <Sec
            key={name}
            title={wt(`ov.i.${name}`)}
            count={numberText(open)}
            tag={toNumber(late) !== 0 && <Tag tone="late" text={wt('ov.i.late_n', { n: late })} />}
            right={<MoreLink title={wt('ov.i.all')} href={href} />}
            last={i === groups.length - 1}
          >
            {toNumber(open) ? (
              items
                .slice(0, MOST_ROWS)
                .map((item, place) => (
                  <IssueRow key={place} group={name} item={item} today={overview.today} isFirst={place === 0} />
                ))
            ) : (
              <TrText style={WT.note}>{wt(`ov.i.none_${name}`)}</TrText>
            )}
            {more > 0 && <MoreLink title={wt('ov.i.more', { n: more })} href={href} style={MORE} />}
          </Sec>
        );
      })}
    </Panel>
  );
}

const MORE = { alignSelf: 'flex-start', marginTop: 8 } as const;
