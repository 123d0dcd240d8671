import { toNumber } from '@/core/figures';
import { sortNatural } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { Panel, Sec } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { Open } from '../host';
import type { Untrained as Group } from '../records';
import type { SafetySet } from '../requests';

type Props = { set: SafetySet; onOpen: (sheet: Open) => void };

/** Who works without having been introduced to safety, and a way to a training for them. */
export function Untrained({ set, onOpen }: Props) {
  const { stats, projects, can_write } = set;
  const groups = stats.missing;
  const count = toNumber(stats.missing_count);
  const mayTrain = (pid: number) => can_write && projects.find(({ id }) => id === pid)?.can_write;

  function train({ project_id, people }: Group) {
    onOpen({
      sheet: 'editTraining',
      preset: { project_id, person_ids: people.flatMap(({ person_id }) => person_id || []) },
    });
  }

  return (
    <Panel
      flush
      title={dotted(wt('hse.s_missing'), count > 0 && wt('hse.s_people_n', { n: count }))}
      lead={wt('hse.s_missing_hint')}
    >
      {groups.map(group => (
        <Sec key={group.project_id} style={{ gap: 8 }}>
          <TrText style={WT.bodyB}>{dotted(group.project, wt('hse.s_people_n', { n: group.people.length }))}</TrText>
          <Row>
            {sortNatural(group.people, ({ name }) => name).map(({ name, trade }, i) => (
              <Tag key={i} tone="mut" text={dotted(name, trade)} />
            ))}
            {mayTrain(group.project_id) && (
              <Button sm icon="plus" title={wt('hse.s_plan')} onPress={() => train(group)} />
            )}
          </Row>
        </Sec>
      ))}
      {!groups.length && (
        <EmptyList
          none={t('Ekipte henüz kimse yok.')}
          noMatch={null}
          done={wt('hse.s_missing_none')}
          hasAny={stats.projects.some(({ team }) => toNumber(team))}
        />
      )}
    </Panel>
  );
}
