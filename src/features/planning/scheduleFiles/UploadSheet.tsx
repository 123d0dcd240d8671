import type { DataQuery } from '@/core/data/useData';
import { say } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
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

const EMPTY: Form = { file: null, version: '', note: '' };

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
  const name = `plan file ${pid}`;
  const { values, isDirty, edit, save, leave } = useDraft(name, EMPTY);
  const { file, version, note } = values;
  const createOnce = useCreateOnce<number, PlanFilesReply | undefined>(name, isDirty);

  async function pick() {
    const [picked] = await pickFiles(TYPES);
    if (!picked) return;
    const error = planFileError(picked);
    if (error) await say(t('İşlem tamamlanamadı'), wt(error));
    else edit({ file: picked });
  }

  async function upload() {
    if (!list.can) throw new Error(wt('zp.err.perm_w'));
    const error = planFileError(file);
    if (!file || error) throw new Error(wt(error));
    const path = `/api/planfiles.php?a=upload&pid=${pid}`;
    const options = { part: 'file', type: 'application/octet-stream' };
    const isSent = await save(() =>
      createOnce({
        known: list.files.map(({ id }) => id),
        body: { name: file.name, version, note },
        send: () =>
          query.change(
            () => postFiles(path, { version, note }, [file], options).then(readReply),
            (data, { files }) => ({ ...data, files }),
          ),
        async find(isMine) {
          const { files } = await query.look();
          const isStored = files.some(
            ({ id, name, size }) => (!file.size || toNumber(size) === file.size) && isMine(id, name),
          );
          return isStored ? { reply: { files } } : undefined;
        },
      }),
    );
    if (isSent) onClose();
  }

  return (
    <Sheet
      visible
      title={wt('zp.upload')}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('zp.upload_btn'), primary: true, onPress: upload }]}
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
