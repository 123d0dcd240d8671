import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { FactLine } from '@/kit/Fact';
import { LongRows } from '@/kit/LongRows';
import { Panel, Sec } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { poolCompanyKey } from '../model/rules';
import type { PoolHost } from './host';
import { kindLine } from './texts';

type Count = { active: number; users: number };

export function CompaniesTab({ host }: { host: PoolHost }) {
  const { companies, people } = host.data;
  const counts = useMemo(() => {
    const all = new Map<string, Count>();
    for (const person of people) {
      const key = poolCompanyKey(person);
      const { active, users } = all.get(key) ?? { active: 0, users: 0 };
      all.set(key, { active: active + (person.active ? 1 : 0), users: users + (person.user ? 1 : 0) });
    }
    return all;
  }, [people]);
  return (
    <>
      <Panel flush>
        <LongRows
          rows={companies}
          draw={company => (
            <Sec key={company.key} style={styles.record}>
              <TrText style={WT.bodyB}>{company.short}</TrText>
              {!!company.legal && <TrText style={WT.text}>{company.legal}</TrText>}
              <TrText style={WT.note}>{kindLine(company)}</TrText>
              <TrText style={WT.note}>{company.address || '—'}</TrText>
              <FactLine label={wt('pl.co_people')} value={String(counts.get(company.key)?.active ?? 0)} />
              <FactLine label={wt('pl.co_users')} value={String(counts.get(company.key)?.users ?? 0)} />
            </Sec>
          )}
        />
      </Panel>
      {!!host.can.company && (
        <Button icon="plus" title={wt('pl.co_add')} onPress={() => host.open({ sheet: 'company' })} />
      )}
      <TrText style={WT.note}>{wt('pl.co_h')}</TrText>
    </>
  );
}

const styles = StyleSheet.create({ record: { gap: 5 } });
