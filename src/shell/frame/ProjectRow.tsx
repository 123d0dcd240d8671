import { Pressable, StyleSheet } from 'react-native';
import { MIcon } from '@/kit/MIcon';
import { TrText } from '@/ui/TrText';
import { F, MENU } from '@/ui/theme';
import { projectCaption } from '../nav/menuSearch';
import { Bubble } from './Bubble';
import { ProjectTag } from './ProjectTag';

type Props = {
  project: { number: string; name: string; chat?: number };
  onPress: () => void;
  /** The project of the screen that is showing. */
  on?: boolean;
  /** For a row that opens in place. */
  isOpen?: boolean;
};

/** A project or series in the side menu. */
export const ProjectRow = ({ project, onPress, on, isOpen }: Props) => (
  <Pressable
    role={isOpen === undefined ? 'link' : 'button'}
    aria-expanded={isOpen}
    aria-label={projectCaption(project)}
    onPress={onPress}
    style={({ pressed }) => [styles.row, pressed && styles.pressed, on && styles.on]}
  >
    <ProjectTag number={project.number} />
    <TrText numberOfLines={1} style={styles.name}>
      {project.name}
    </TrText>
    <Bubble n={project.chat} />
    <MIcon name={isOpen ? 'chevd' : 'chev'} size={16} color={MENU.mut} />
  </Pressable>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 46, paddingHorizontal: 10, borderRadius: 6 },
  pressed: { backgroundColor: MENU.deep },
  on: { backgroundColor: MENU.on },
  name: { flex: 1, fontFamily: F.m, fontSize: 15, lineHeight: 20, color: MENU.txt },
});
