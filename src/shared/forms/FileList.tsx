import { StyleSheet, View } from 'react-native';
import { sizeText } from '@/core/quantities';
import { dotted, t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { WT } from '@/kit/tables';
import { openFile } from '@/shell/links/documents';
import { shownName } from '@/shell/links/fileNames';
import { TrText } from '@/ui/TrText';

type ListedFile = {
  name: string;
  size?: number | null;
  /** Where the server keeps it: a press opens it. */
  path?: string;
  /** Gives it a cross. */
  onRemove?: () => unknown;
};

type Props = { files: readonly ListedFile[]; disabled?: boolean };

/** Attached files, each on a line. */
export const FileList = ({ files, disabled }: Props) =>
  files.map(({ name, size, path, onRemove }, place) => {
    const text = dotted(shownName(name), !!size && sizeText(size));
    return (
      <View key={place} style={styles.file}>
        {path ? (
          <Button icon="file" title={text} onPress={() => openFile(path)} style={styles.name} />
        ) : (
          <TrText style={[WT.text, styles.name]}>{text}</TrText>
        )}
        {onRemove && (
          <Button kind="ghost" icon="x" a11y={`${t('Kaldır')}: ${name}`} disabled={disabled} onPress={onRemove} />
        )}
      </View>
    );
  });

const styles = StyleSheet.create({
  file: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
});
