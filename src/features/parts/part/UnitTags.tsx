import { Pressable, StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { serverText } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { numberText } from '@/core/written';
import { Tag } from '@/kit/Tag';
import { W } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { partHref } from '@/shell/links/partHref';
import { touchMargin } from '@/ui/theme';
import { usePart } from './host';
import { unitState } from './rules';

/** What the part is, how far it is, and what is open. */
export function UnitTags() {
  const { pid, data: detail, derived, setTab } = usePart();
  const { unit, revs } = detail;
  const { group } = unit;
  const state = unitState(detail, derived);
  const revision = revs.find(({ status }) => status === 'onaylandi');
  const places = [...new Set(derived.relNcr.map(({ via }) => via))].join(', ');
  const facts = [
    unit.kind === 'group'
      ? t('Montaj grubu · {n} poz', { n: toNumber(unit.member_count) || unit.members.length })
      : t('Poz'),
    unit.type_name,
    toNumber(unit.kg) > 0 && `${numberText(unit.kg)} kg`,
    unit.stage && t('Aşama {n}', { n: unit.stage }),
    unit.zone && t('Bölge {n}', { n: unit.zone }),
  ];
  const issues: [count: number, text: string, tone: string][] = [
    [derived.openDef.length, t('{n} açık eksik', { n: derived.openDef.length }), 'late'],
    [derived.openNcr.length, t('{n} açık NCR', { n: derived.openNcr.length }), 'late'],
    [derived.relNcr.length, t('{n} açık NCR ({p})', { n: derived.relNcr.length, p: places }), 'late'],
    [derived.openNok.length, t('{n}× uygun değil', { n: derived.openNok.length }), 'late'],
    [derived.openIns.length, t('{n} açık denetim', { n: derived.openIns.length }), 'prog'],
  ];
  return (
    <>
      <View style={styles.row}>
        {facts.map(text => !!text && <Tag key={text} text={text} style={styles.fact} />)}
        {group && !derived.inGroup && (
          <TagButton
            text={t('{name} montaj grubu', { name: group.label })}
            onPress={() => openHref(partHref(pid, `group:${group.id}`))}
          />
        )}
      </View>
      <View style={styles.row}>
        {!!unit.cancelled && (
          <Tag tone="late" text={serverText('part.cancelled', 'iptal edildi · {r}', { r: unit.cancelled })} />
        )}
        <Tag {...state} />
        {issues.map(
          ([count, text, tone]) =>
            count > 0 && <TagButton key={text} text={text} tone={tone} onPress={() => setTab('kalite')} />,
        )}
        {revision && <Tag text={revision.label} />}
      </View>
    </>
  );
}

type TagButtonProps = { text: string; tone?: string; onPress: () => void };

const TagButton = ({ text, tone, onPress }: TagButtonProps) => (
  <Pressable role="button" hitSlop={MARGIN} onPress={onPress} style={({ pressed }) => pressed && styles.pressed}>
    <Tag tone={tone} text={`${text} ›`} style={!tone && styles.link} />
  </Pressable>
);

const MARGIN = { top: touchMargin(21), bottom: touchMargin(21), left: 3, right: 3 };

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 6, rowGap: 8 },
  fact: { borderRadius: W.r.pill },
  link: { borderColor: W.indT },
  pressed: { opacity: 0.6 },
});
