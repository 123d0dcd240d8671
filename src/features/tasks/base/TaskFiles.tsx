import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { lower } from '@/core/order';
import { sizeText } from '@/core/quantities';
import { photoUrl } from '@/core/server/site';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { WT } from '@/kit/tables';
import { openFile } from '@/shell/links/documents';
import { shownName } from '@/shell/links/fileNames';
import { TrText } from '@/ui/TrText';
import { Viewer } from '@/ui/Viewer';
import type { MeetingFile } from './records';

/** How long the server keeps a file. */
const keptText = ({ keep, expires_at }: MeetingFile) =>
  keep === '1g' && expires_at
    ? wt('meet.file_until', { d: fmtD(expires_at.slice(0, 10)) })
    : lower(wt(`meet.keep.${keep}`));

/** What is attached to a task or to the minutes: a press shows a picture, and opens anything else. */
export function TaskFiles({ pid, files }: { pid: number; files: readonly MeetingFile[] }) {
  const [picture, show] = useState<string | null>(null);
  const pathOf = ({ id }: MeetingFile) => `/api/meetings.php?a=file&pid=${pid}&f=${encodeURIComponent(id)}`;

  function open(file: MeetingFile) {
    if (/\.(jpe?g|png|webp|heic|gif)$/i.test(file.name)) return show(photoUrl(pathOf(file)));
    return openFile(pathOf(file));
  }

  return (
    <View style={styles.files}>
      {files.map(file =>
        toNumber(file.gone) ? (
          <TrText key={file.id} style={WT.note}>
            {dotted(file.name, wt('meet.file_gone'))}
          </TrText>
        ) : (
          <View key={file.id}>
            <Button icon="clip" title={shownName(file.name)} onPress={() => open(file)} />
            <TrText style={WT.cap}>{dotted(sizeText(toNumber(file.size)), keptText(file))}</TrText>
          </View>
        ),
      )}
      <Viewer uri={picture} onClose={() => show(null)} />
    </View>
  );
}

const styles = StyleSheet.create({ files: { gap: 8 } });
