import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { dotted, t } from '@/core/texts';
import { CompactSelect } from '@/kit/CompactSelect';
import type { KpiTile } from '@/kit/KpiGrid';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { half } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { TrText } from '@/ui/TrText';
import { STATE_COLORS } from '../model/stateColors';
import { CrewPage } from './CrewPage';
import { MemberHead } from './MemberHead';
import type { CrewMember, CrewReply } from './records';
import {
  areaName,
  type CertCell,
  type CertColumn,
  certCell,
  certColumns,
  certSheet,
  certsIn,
  lacking,
  neededOf,
  type StateFilter,
  withState,
} from './rules';

/** Which certificates a project's people hold, and which they should. */
export default function ProjCerts() {
  const [state, setState] = useState<StateFilter>('');
  return (
    <CrewPage
      title={t('Sertifikalar')}
      sub={tagOf}
      notes={[
        t(
          'Sertifikalar kişinin havuz kaydındadır (tüm projelerde aynı). * = bu projede şart (Kurulum). Düzeltmek için kişinin adına tıklayın (İşçi havuzu) ya da "Ekip & sertifikalar" sayfasını kullanın.',
        ),
        t(
          'Onay işareti = geçerli (altında bitiş tarihi) · sarı = 30 gün içinde bitiyor · kırmızı = süresi geçmiş · kesik kırmızı çarpı = şart ama yok · boş = yok.',
        ),
      ]}
      tiles={tilesOf}
      filter={
        <CompactSelect
          style={half}
          label={t('Durum')}
          value={state}
          options={[
            ['', t('Tümü')],
            ['req', t('Şartı eksik olanlar')],
            ['exp', t('Süresi geçmiş')],
            ['soon', t('30 gün içinde bitiyor')],
          ]}
          onChange={setState}
        />
      }
      isShown={member => withState([member], state).length > 0}
      sheet={({ crew, rows }) => ({
        name: t('Sertifikalar'),
        file: 'sertifikalar',
        cells: certSheet(rows, certColumns(crew)),
      })}
      isBare={crew => !certColumns(crew).length}
      sum={({ crew, rows }) => t('{a} kişi × {b} sertifika', { a: rows.length, b: certColumns(crew).length })}
    >
      {({ crew, rows }) => {
        const columns = certColumns(crew);
        return (
          <>
            <LongRows
              gap={12}
              rows={rows}
              draw={member => (
                <Member key={member.worker_id} member={member} columns={columns} canPool={crew.can_pool} />
              )}
            />
            {crew.requirements.length > 0 && <Requirements crew={crew} columns={columns} />}
          </>
        );
      }}
    </CrewPage>
  );
}

function tagOf(crew: CrewReply) {
  const expired = certsIn(crew, 'expired');
  if (expired) return t('{n} süresi geçmiş', { n: expired });
  return crew.gaps.length ? t('{n} eksik', { n: crew.gaps.length }) : t('temiz');
}

function tilesOf(crew: CrewReply): KpiTile[] {
  const [expired, soon] = [certsIn(crew, 'expired'), certsIn(crew, 'soon')];
  const [gaps, asked] = [crew.gaps.length, crew.requirements.length];
  const without = crew.members.filter(member => lacking(member).length).length;
  return [
    {
      label: t('Süresi geçmiş'),
      main: [[expired]],
      bad: expired > 0,
      tone: 'good',
      subs: [{ t: t('yenilenmeli') }],
    },
    { label: t('30 gün içinde'), main: [[soon]], tone: soon ? 'soon' : 'good', subs: [{ t: t('süresi doluyor') }] },
    {
      label: t('Eksik şart'),
      main: [[gaps]],
      bad: gaps > 0,
      tone: 'good',
      subs: [{ t: t('{n} kişide eksik', { n: without }) }],
    },
    { label: t('Sertifika şartı'), main: [[asked]], subs: [{ t: t('{n} tamam', { n: asked - gaps }) }] },
  ];
}

type MemberProps = { member: CrewMember; columns: readonly CertColumn[]; canPool?: boolean };

const Member = ({ member, columns, canPool }: MemberProps) => (
  <Panel>
    <MemberHead {...{ member, canPool }} sub={dotted(member.trade_name || '—', areaName(member.area))} />
    <View style={styles.cells}>
      {columns.map(column => (
        <Cell key={column.code} column={column} cell={certCell(member, column.code)} />
      ))}
    </View>
  </Panel>
);

type CellProps = { column: CertColumn; cell: CertCell };

const Cell = ({ column: { name, isRequired }, cell: { state, label, date } }: CellProps) => {
  const color = { color: STATE_COLORS[state] ?? W.mut };
  return (
    <View style={[styles.cell, state === 'missing' && styles.missing]}>
      <TrText style={[WT.text, styles.name]}>{`${name}${isRequired ? ' *' : ''}`}</TrText>
      <View style={styles.state}>
        {!!state && <WIcon name={state === 'missing' ? 'x' : 'check'} size={14} style={styles.icon} {...color} />}
        <View>
          <TrText style={[WT.cond, color]}>{label}</TrText>
          {!!date && <TrText style={[WT.cap, color]}>{date}</TrText>}
        </View>
      </View>
    </View>
  );
};

/** How many hold what the project asks for. */
const Requirements = ({ crew, columns }: { crew: CrewReply; columns: readonly CertColumn[] }) => (
  <Panel title={t('Şart durumu (var / gerekli)')} bodyStyle={styles.requirements}>
    {columns
      .filter(({ isRequired }) => isRequired)
      .map(({ code, name }) => (
        <View key={code}>
          <TrText style={WT.bodyB}>{name}</TrText>
          {crew.requirements
            .filter(({ cert_code }) => cert_code === code)
            .map((requirement, i) => {
              const needed = neededOf(requirement);
              const { area, holders, ok, scope } = requirement;
              return (
                <TrText key={i} style={[WT.text, { color: ok ? W.ok : W.red }]}>
                  {dotted(areaName(area), `${toNumber(holders)}/${needed}`)}
                  <TrText style={WT.note}>
                    {`  ${scope === 'all' ? t('Bu alanda herkeste olmalı') : t('En az {n} kişide olmalı', { n: needed })}`}
                  </TrText>
                </TrText>
              );
            })}
        </View>
      ))}
  </Panel>
);

const styles = StyleSheet.create({
  cells: { marginTop: 8 },
  cell: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 10,
    paddingVertical: 6,
    borderTopWidth: 1,
    borderTopColor: W.ln2,
  },
  missing: { marginHorizontal: -8, paddingHorizontal: 7, borderWidth: 1, borderStyle: 'dashed', borderColor: W.red },
  name: { flexGrow: 1, flexShrink: 1, flexBasis: 150 },
  state: { flexDirection: 'row', gap: 6 },
  icon: { marginTop: 2 },
  requirements: { gap: 10 },
});
