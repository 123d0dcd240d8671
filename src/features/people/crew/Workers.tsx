/*
 * Renders a project's crew as one panel per trade, and supplies the title, note, tiles, sheet and
 * count that CrewPage puts around it. This component keeps no state: CrewPage calls the functions
 * passed to it with the crew reply and, where needed, the rows to show. The tiles are worked out
 * from the whole crew, while the panels and the sheet follow the rows. Names, areas and missing
 * certificates come from the shared rules, so page and sheet agree on them.
 */
import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { sum, toNumber } from '@/core/figures';
import { dotted, t } from '@/core/texts';
import { numberText } from '@/core/written';
import type { KpiTile } from '@/kit/KpiGrid';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { stateStyle } from '../model/stateColors';
import { CrewPage } from './CrewPage';
import { MemberHead } from './MemberHead';
import type { CrewMember, CrewReply } from './records';
import { areaName, certsIn, employerName, lacking, typeName, workerSheet, worksIn } from './rules';

/** Who works on a project, trade by trade. */
export default function Workers() {
  return (
    <CrewPage
      title={t('İşçiler')}
      sub={({ members }) => t('{n} kişi', { n: members.length })}
      notes={[
        t(
          'Ekip İşçi havuzundan gelir. Kişi ve sertifika bilgisi havuzda tutulur (tüm projelerde aynı kayıt); projeye atama ve alan seçimi "Ekip & sertifikalar" sayfasında yapılır. Burası yalnız görüntüler.',
        ),
      ]}
      tiles={tilesOf}
      sheet={({ crew, rows }) => ({ name: t('İşçiler'), file: 'isciler', cells: workerSheet(crew, rows) })}
      sum={({ crew, rows }) => t('{a} / {b} kişi', { a: rows.length, b: crew.members.length })}
    >
      {({ crew, rows }) =>
        [...new Set(rows.map(({ trade_name }) => trade_name || ''))].map(trade => {
          // A null trade and an empty one share the key '', so the same fallback is needed here as
          // in the Set, or those people would match no panel. The Set keeps first-seen order:
          // trades Monteur, Monteur, null give a panel of two, then an untitled trade of one.
          const own = rows.filter(({ trade_name }) => (trade_name || '') === trade);
          return (
            <Panel key={trade} flush title={dotted(trade || t('Mesleği girilmemiş'), String(own.length))}>
              {own.map(member => (
                <Member key={member.worker_id} crew={crew} member={member} />
              ))}
            </Panel>
          );
        })
      }
    </CrewPage>
  );
}

function tilesOf(crew: CrewReply): KpiTile[] {
  const { members, gaps, requirements } = crew;
  // These count certificates, not people: one member with two expired ones adds 2.
  const [expired, soon] = [certsIn(crew, 'expired'), certsIn(crew, 'soon')];
  // A member without an area counts for shop and site alike, so the two can add up to more than
  // the team: one of each and one without give 2 and 2 for three people.
  const countIn = (area: 'shop' | 'site') => members.filter(member => worksIn(member, area)).length;
  return [
    {
      label: t('Ekip'),
      main: [[members.length]],
      subs: [{ t: t('Atölye {a} · Şantiye {b}', { a: countIn('shop'), b: countIn('site') }) }],
    },
    {
      label: t('Eksik sertifika şartı'),
      main: [[gaps.length]],
      bad: gaps.length > 0,
      tone: 'good',
      subs: [{ t: t('{n} şarttan', { n: requirements.length }) }],
    },
    {
      label: t('Süresi biten / yaklaşan'),
      main: [[expired + soon]],
      bad: expired > 0,
      tone: soon ? 'soon' : 'good',
      subs: [{ t: t('{a} geçmiş · {b} 30 gün içinde', { a: expired, b: soon }) }],
    },
    {
      label: t('Projedeki saat'),
      main: [
        [
          numberText(
            sum(members, ({ hours }) => toNumber(hours)),
            1,
          ),
        ],
      ],
      subs: [{ t: t('yalnız bugünkü ekip, günlük kayıttan') }],
    },
  ];
}

function Member({ crew, member }: { crew: CrewReply; member: CrewMember }) {
  // Codes that he holds in any state are left out, so a required certificate that has expired gets
  // one line, from `certs`, and not a second one as missing.
  const missing = lacking(member);
  return (
    <View style={styles.member}>
      <MemberHead
        member={member}
        canPool={crew.can_pool}
        sub={dotted(employerName(crew, member), areaName(member.area))}
      />
      {member.certs.map(({ cert_code, state, valid_until }) => (
        <TrText key={cert_code} style={[WT.text, stateStyle(state)]}>
          {dotted(
            typeName(crew, cert_code),
            fmtD(valid_until),
            state === 'expired' && t('SÜRESİ GEÇMİŞ'),
            state === 'soon' && t('yakında bitiyor'),
          )}
        </TrText>
      ))}
      {missing.map(code => (
        <TrText key={code} style={[WT.text, stateStyle('missing')]}>
          {dotted(typeName(crew, code), t('şart, eksik'))}
        </TrText>
      ))}
      {!member.certs.length && !missing.length && <TrText style={WT.note}>{`${t('Sertifikalar')}: —`}</TrText>}
      <TrText style={WT.note}>{`${t('Saat (proje)')}: ${numberText(toNumber(member.hours), 1)}`}</TrText>
    </View>
  );
}

const styles = StyleSheet.create({
  member: { gap: 3, paddingHorizontal: 16, paddingVertical: 10, borderBottomWidth: 1, borderBottomColor: W.ln2 },
});
