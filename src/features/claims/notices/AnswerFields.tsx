import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { NoteBox } from '@/kit/notices';
import { Select } from '@/kit/Select';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { pickFiles } from '@/platform/pickFiles';
import { DateField } from '@/shared/forms/calendar/DateField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { postFiles } from '@/shared/forms/postFiles';
import { openSite } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import type { ClaimsHost } from '../host';
import { type Obstruction, readClaims } from '../model/records';
import { claimFilePath, claimsPath } from '../model/request';
import type { NoticeFieldProps } from './noticeForm';

const ANSWERS = ['', 'sent', 'approved', 'partial', 'rejected'] as const;

/** What the client says, and his signature under the letter. */
export function AnswerFields(props: ClaimsHost & NoticeFieldProps & { notice?: Obstruction }) {
  const { pid, data, send, tell, isBusy, notice, values, edit, canWrite } = props;

  /** The form stays as it is typed. */
  async function sign({ id }: Obstruction) {
    const [file] = await pickFiles(['application/pdf', 'image/*']);
    if (!file) return;
    const path = `${claimsPath(pid, 'signed_upload')}&id=${id}`;
    await send(() => postFiles(path, {}, [file], { type: 'application/pdf' }).then(readClaims));
    tell(wt('rk.saved'));
  }

  return (
    <>
      <TrText accessibilityRole="header" style={WT.h3}>
        {wt('eg.f.ok')}
      </TrText>
      <Select
        label={wt('eg.f.ok_st')}
        disabled={!canWrite}
        value={values.client_ok}
        options={ANSWERS.map(answer => [answer, wt(`eg.ok.${answer || 'none'}`)])}
        onChange={client_ok => edit({ client_ok })}
      />
      <DateField
        {...EVER}
        clear
        disabled={!canWrite}
        label={wt('eg.f.ok_on')}
        value={values.client_ok_on}
        onChange={client_ok_on => edit({ client_ok_on })}
      />
      {data.can.money && values.client_ok === 'partial' && (
        <TextField
          editable={canWrite}
          label={wt('eg.f.ok_eur')}
          hint={wt('eg.f.ok_eur_h')}
          keyboardType="decimal-pad"
          value={values.client_ok_eur}
          onChangeText={client_ok_eur => edit({ client_ok_eur })}
        />
      )}
      <TrText style={WT.text}>{wt('eg.f.signed')}</TrText>
      {!!notice?.signed_file && (
        <Button
          icon="file"
          title={wt('eg.f.signed_open')}
          onPress={() => openSite(claimFilePath(pid, notice.signed_file ?? ''))}
        />
      )}
      {canWrite && notice && (
        <Button icon="clip" title={wt('eg.f.signed_up')} disabled={isBusy} onPress={() => sign(notice)} />
      )}
      {canWrite && !notice && <TrText style={WT.note}>{wt('eg.f.signed_new')}</TrText>}
      <NoteBox>{wt('eg.f.ok_h')}</NoteBox>
    </>
  );
}
