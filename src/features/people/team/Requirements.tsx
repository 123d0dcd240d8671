import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { asSeen } from '@/core/asSeen';
import { confirm } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { Fold } from '@/kit/Fold';
import { NoteBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import type { TeamHost } from './host';
import { RequestState } from './RequestState';
import type { TeamRequirement } from './records';
import { areaName, requestOf, ruleText, shortfall, typeName } from './rules';

/** Which certificates the project asks for, and who lacks them. */
export function Requirements({ host, onAdd }: { host: TeamHost; onAdd: () => void }) {
  const { requirements, can } = host.data;
  return (
    <>
      <Panel
        flush
        title={wt('tm2.t_req')}
        extra={!!can.req && <Button sm icon="plus" title={wt('tm2.req_add')} onPress={onAdd} />}
      >
        {!requirements.length && <EmptyList none={wt('tm2.no_req')} noMatch={null} done={null} />}
        {requirements.map(requirement => (
          <Requirement key={`${requirement.area} ${requirement.cert_code}`} host={host} requirement={requirement} />
        ))}
      </Panel>
      {!!can.req && <NoteBox>{wt('tm2.req_h')}</NoteBox>}
    </>
  );
}

function Requirement({ host, requirement }: { host: TeamHost; requirement: TeamRequirement }) {
  const { data, look, send, isBusy, tell, request } = host;
  const { can } = data;
  const { cert_code, area, scope, source, ok, missing, holders, in_area } = requirement;
  const needsAll = scope === 'all';
  const name = typeName(data, cert_code);
  const short = wt('tm2.short', { n: shortfall(requirement) });
  /** What concerns nobody yet isn't met. */
  const standing = ok ? toNumber(in_area) > 0 && wt('tm2.ok') : short;
  const asked = missing.filter(({ person_id }) => requestOf(data, person_id, cert_code));
  const unasked = missing.filter(person => !asked.includes(person));
  /** Where some are enough, the others are no gaps: only who wants to choose one sees them. */
  const [isOpen, setOpen] = useState(false);

  async function remove() {
    if (!(await confirm(wt('kur.del'), wt('tm2.req_del_q', { c: name }), wt('kur.del'), true))) return;
    await asSeen({
      shown: data,
      look,
      read: team => {
        const now = team.requirements.find(each => each.cert_code === cert_code && each.area === area);
        return { rule: now && ruleText(team, now) };
      },
      wanted: { rule: undefined },
      send: () => send('req_del', { cert_code, area }),
    });
    tell(wt('kur.saved'));
  }

  const draw = (person: (typeof missing)[number]) => (
    <View key={person.person_id} style={styles.person}>
      <TrText style={[WT.text, styles.name]}>{dotted(person.name, person.expired && wt('tm2.expired'))}</TrText>
      <RequestState host={host} code={cert_code} person={person} />
    </View>
  );

  return (
    <View style={styles.requirement}>
      <TrText style={WT.bodyB}>{name}</TrText>
      <TrText style={WT.note}>
        {dotted(areaName(area), ruleText(data, requirement), source === 'setup' && wt('tm2.from_setup'))}
      </TrText>
      <TrText style={[WT.text, styles.state, { color: ok ? W.ok : W.red }]}>
        {standing && `${standing}  `}
        <TrText style={WT.note}>{wt('tm2.has', { a: toNumber(holders), b: toNumber(in_area) })}</TrText>
      </TrText>
      {!ok && (needsAll ? missing : asked).map(draw)}
      {!ok && !needsAll && unasked.length > 0 && (
        <View style={styles.others}>
          <Fold
            title={t('Alabilecek kişiler: {n}', { n: unasked.length })}
            isOpen={isOpen}
            onToggle={() => setOpen(!isOpen)}
          >
            {unasked.map(draw)}
          </Fold>
        </View>
      )}
      <Row>
        {!ok && !!can.request && unasked.length > 1 && (
          <Button
            sm
            title={needsAll ? wt('tm2.br_all') : t('Birkaç kişi için iste')}
            disabled={isBusy}
            onPress={() => request({ code: cert_code, people: unasked, short: needsAll ? undefined : short })}
          />
        )}
        {!!can.req && source !== 'setup' && (
          <Button sm kind="ghost" title={wt('kur.del')} disabled={isBusy} onPress={remove} />
        )}
      </Row>
    </View>
  );
}

const styles = StyleSheet.create({
  requirement: { gap: 4, paddingHorizontal: 16, paddingVertical: 12, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  state: { fontFamily: F.sb },
  person: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, paddingVertical: 4 },
  others: { marginTop: 8 },
  name: { flexGrow: 1, flexShrink: 1, flexBasis: 140 },
});
