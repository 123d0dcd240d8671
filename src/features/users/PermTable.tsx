import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { SegTabs } from '@/kit/SegTabs';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { FixedRights } from './FixedRights';
import { type Levels, levelName } from './levels';
import type { OwnLevel, RightSection, UserAdminData } from './records';

type Props = {
  data: Pick<UserAdminData, 'groups' | 'sections'>;
  levels: Levels;
  /** The role's, to compare an account's own levels with. */
  base?: Levels;
  disabled?: boolean;
  onChange: (section: string, level: OwnLevel) => void;
};

const LEVELS = ['n', 'r', 'w'] as const;

/** What may be read and written, section by section. */
export function PermTable({ data: { groups, sections }, ...row }: Props) {
  const isGrouped = ({ group }: RightSection) => groups.some(({ key }) => key === group);
  return (
    <View style={styles.table}>
      {groups.map(({ key, name }) => (
        <Group key={key} title={name} sections={sections.filter(({ group }) => group === key)} {...row} />
      ))}
      <Group title={wt('usr.g_other')} sections={sections.filter(section => !isGrouped(section))} {...row} />
      <FixedRights />
    </View>
  );
}

type GroupProps = Omit<Props, 'data'> & { title: string; sections: RightSection[] };

function Group({ title, sections, levels, base, disabled, onChange }: GroupProps) {
  if (!sections.length) return null;
  return (
    <View style={styles.group}>
      <TrText accessibilityRole="header" style={WT.h3}>
        {title}
      </TrText>
      {sections.map(({ key, name }) => {
        const level = levels[key] ?? 'n';
        const isOwn = !!base && level !== (base[key] ?? 'n');
        return (
          <View key={key} style={styles.section}>
            <TrText style={WT.text}>{name}</TrText>
            <SegTabs
              full
              hint={name}
              options={LEVELS.map(each => [each, levelName(each)])}
              value={level}
              disabled={disabled}
              onChange={next => onChange(key, next)}
            />
            {base && (
              <TrText style={[WT.cap, isOwn && styles.own]}>
                {dotted(isOwn && wt('usr.own'), wt('usr.role_lvl', { l: levelName(base[key]) }))}
              </TrText>
            )}
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  table: { gap: 18 },
  group: { gap: 12 },
  section: { gap: 5 },
  own: { fontFamily: F.sb, color: W.indT },
});
