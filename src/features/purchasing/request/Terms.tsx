import { wt } from '@/core/server/webDict';
import type { Draft } from '@/core/useDraft';
import { Check } from '@/kit/Check';
import { Panel } from '@/kit/Panel';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { TextField } from '@/kit/TextField';
import { DateField } from '@/shared/forms/calendar/DateField';
import { PickedFiles } from '@/shared/forms/PickedFiles';
import { yearsAround } from '../rules/days';
import { DESTS, type RequestDraft, withRent } from '../rules/request';
import { withFiles } from '../rules/requestFiles';

type Props = { draft: Draft<RequestDraft>; today: string; isLocked: boolean };

/** When and where it is needed, and what belongs to all lines together. */
export function Terms({ draft: { values, edit }, today, isLocked }: Props) {
  const around = yearsAround(today);
  const date = (name: 'rent_from' | 'rent_to' | 'need') => ({
    ...around,
    clear: true,
    value: values[name],
    disabled: isLocked,
    onChange: (day: string) => edit({ [name]: day }),
  });

  function setRent(isRent: boolean) {
    const { rent, dest } = withRent(values, isRent);
    edit({ rent, dest });
  }

  return (
    <Panel bodyStyle={{ gap: 12 }}>
      <Check label={wt('p5.buy.rent_chk')} value={values.rent} disabled={isLocked} onChange={setRent} />
      {values.rent && (
        <Row>
          <DateField label={wt('p5.buy.rent_from')} style={half} {...date('rent_from')} />
          <DateField label={wt('p5.buy.rent_to')} style={half} {...date('rent_to')} />
        </Row>
      )}
      <DateField label={wt('p5.buy.need')} {...date('need')} />
      <DateField
        clear
        label={wt('late.req_on')}
        hint={wt('late.when_h')}
        min={around.min}
        max={today}
        value={values.req_on}
        disabled={isLocked}
        onChange={req_on => edit({ req_on })}
      />
      <Select
        label={wt('p5.buy.dest')}
        value={values.dest}
        options={DESTS.map(dest => [dest, wt(`p5.buy.dest.${dest}`)] as const)}
        disabled={isLocked}
        onChange={dest => edit({ dest, isDestChosen: true })}
      />
      {values.dest === 'other' && (
        <TextField
          label={wt('p5.buy.dest_addr')}
          value={values.dest_text}
          editable={!isLocked}
          onChangeText={dest_text => edit({ dest_text })}
        />
      )}
      <TextField
        multiline
        label={wt('p5.buy.note')}
        placeholder={wt('p5.buy.ph.note')}
        value={values.note}
        editable={!isLocked}
        onChangeText={note => edit({ note })}
      />
      <PickedFiles
        label={wt('p5.buy.files')}
        types={['*/*']}
        join={withFiles}
        files={values.files}
        disabled={isLocked}
        onChange={files => edit({ files })}
      />
    </Panel>
  );
}
