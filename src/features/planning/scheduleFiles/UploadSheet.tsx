import type { DataQuery } from '@/core/data/useData';
import { say } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useRecordForm } from '@/core/useRecordForm';
import { Button } from '@/kit/Button';
import { Sheet } from '@/kit/Sheet';
import { Field, TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { type ChosenFile, pickFiles } from '@/platform/pickFiles';
import { FileList } from '@/shared/forms/FileList';
import { postFiles } from '@/shared/forms/postFiles';
import { TrText } from '@/ui/TrText';
import { type PlanFileList, type PlanFilesReply, readReply } from './records';
import { nextVersion, planFileError } from './rules';

type Form = { file: ChosenFile | null; version: string; note: string };

const TYPES = [
  'application/pdf',
  'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  'application/vnd.ms-excel.sheet.macroEnabled.12',
  'application/vnd.ms-excel',
  'text/csv',
  'text/comma-separated-values',
];

type Props = { pid: number; list: PlanFileList; query: DataQuery<PlanFileList>; onClose: () => void };

/** A new file of the schedule, with the version that it belongs to. */
export function UploadSheet({ pid, list, query, onClose }: Props) {
  const form = useRecordForm({
    name: `plan file ${pid}`,
    host: { data: list, look: query.look },
    rows: ({ files }) => files,
    formOf: (): Form => ({ file: null, version: '', note: '' }),
    textOf: ({ file }) => file?.name ?? '',
    check({ file }) {
      const error = list.can ? planFileError(file) : 'zp.err.perm_w';
      if (error) throw new Error(wt(error));
    },
    create: ({ file, ...fields }) =>
      query.change<PlanFilesReply>(
        () =>
          postFiles(`/api/planfiles.php?a=upload&pid=${pid}`, fields, file ? [file] : [], {
            part: 'file',
            type: 'application/octet-stream',
          }).then(readReply),
        (data, { files }) => ({ ...data, files }),
      ),
    // A colleague's file of the same name has another size.
    found: ({ name, size }, { files }): { text: string; reply: PlanFilesReply } => ({
      text: file?.size && toNumber(size) !== file.size ? '' : name,
      reply: { files },
    }),
    onClose,
  });
  const { values, edit } = form;
  const { file, version, note } = values;

  async function pick() {
    const [picked] = await pickFiles(TYPES);
    if (!picked) return;
    const error = planFileError(picked);
    if (error) await say(t('İşlem tamamlanamadı'), wt(error));
    else edit({ file: picked });
  }

  return (
    <Sheet
      visible
      title={wt('zp.upload')}
      onClose={form.close}
      actions={[{ label: wt('zp.upload_btn'), primary: true, onPress: form.store }]}
    >
      <Field label={wt('zp.f_file')}>
        <Button icon="clip" title={t('Dosya seç')} onPress={pick} />
        {file && <FileList files={[{ ...file, onRemove: () => edit({ file: null }) }]} />}
      </Field>
      <TextField
        label={wt('zp.version')}
        placeholder={wt('zp.f_ver_ph', { n: nextVersion(list.files) })}
        maxLength={40}
        value={version}
        onChangeText={version => edit({ version })}
      />
      <TextField
        label={wt('zp.f_note')}
        placeholder={wt('zp.f_note_ph')}
        maxLength={300}
        value={note}
        onChangeText={note => edit({ note })}
      />
      <TrText style={WT.cap}>{wt('zp.f_h')}</TrText>
    </Sheet>
  );
}
