import { useState } from 'react';
import type { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import type { Option } from '@/kit/choices';
import { Link } from '@/kit/Link';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { Sheet, type SheetAction } from '@/kit/Sheet';
import { Field, TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { useInlineAsk } from '@/kit/useInlineAsk';
import { openSite } from '@/shell/links/openHref';
import { PhotoButtons } from '@/ui/PhotoButtons';
import type { PickedPhoto } from '@/ui/photos';
import { Thumbs } from '@/ui/Thumbs';
import { TrText } from '@/ui/TrText';
import { DateField } from '../calendar/DateField';
import { addCertType, certDays, certFile, deleteCert, formOf, issuedOn, saveCert } from './certs';
import type { CertHolder, CertType } from './records';

const NEW_TYPE = '__new';

type Props = {
  open: boolean;
  onClose: () => void;
  T: typeof wt;
  /** The person; without one there is no sheet. */
  p: CertHolder | null | undefined;
  /** The type of the certificate to edit; empty to add one. */
  code?: string;
  types: readonly CertType[];
  pid?: number;
  /** What the user saves needs nobody else to verify it. */
  canVerify?: boolean;
  canNewType?: boolean;
  onSaved?: (message: string) => void;
  /** Gets the new list after a type was added. */
  onTypes?: (types: CertType[]) => void;
};

/** Adds, changes or deletes one certificate of a person. Every opening begins afresh. */
export const CertSheet = ({ open, p, ...props }: Props) => open && p && <OpenSheet {...props} p={p} />;

function OpenSheet({ onClose, T, p, code = '', types, pid, ...props }: Omit<Props, 'open'> & { p: CertHolder }) {
  const { canVerify, canNewType, onSaved, onTypes } = props;
  const existing = p.certs?.find(cert => code !== '' && cert.cert_code === code);
  const isFree = (each: CertType) => !p.certs?.some(cert => cert.cert_code === each.code);
  const [first] = useState(() => ({
    // Someone has one of a type at most.
    ...formOf(code || types.find(isFree)?.code || '', existing),
    photo: null as PickedPhoto | null,
  }));
  const { values, edit: set, ...draft } = useDraft(`certificate ${p.person_id} ${code}`, first);
  const { photo, ...form } = values;
  const [newType, setNewType] = useState({ name: '', months: '' });
  const [question, ask] = useInlineAsk();

  const type = types.find(each => each.code === form.cert_code);
  const months = Number(type?.validity_months) || 0;
  const address = { person_id: p.person_id, cert_code: form.cert_code, pid: pid || undefined };
  const isNewType = form.cert_code === NEW_TYPE;
  const close = (then = onClose) => draft.leave(then);

  // A picture has a screen of its own, which would open under the sheet.
  const openFile = () =>
    close(() => {
      onClose();
      openSite(certFile(address));
    });

  function finish(message: string) {
    onClose();
    onSaved?.(message);
  }

  async function addType() {
    const name = newType.name.trim();
    if (!name) throw new Error(T('people.cert_type_new_q'));
    const reply = await addCertType(name, newType.months);
    onTypes?.(reply.cert_types);
    set({ cert_code: reply.code });
    setNewType({ name: '', months: '' });
  }

  async function save() {
    await draft.save(async changes => {
      const isTyped = Object.keys(changes).some(field => field !== 'photo');
      await saveCert(address, existing && !isTyped ? null : form, photo);
      return changes;
    });
    finish(T(canVerify ? 'common.saved' : 'people.cert_saved_pend'));
  }

  async function remove() {
    if (!(await ask(T('people.cert_del_q'), '', T('common.delete')))) return;
    await deleteCert(address);
    draft.drop();
    finish(T('common.saved'));
  }

  const actions: SheetAction[] = isNewType
    ? [{ label: T('common.add'), primary: true, onPress: addType }]
    : [{ label: T('common.save'), primary: true, onPress: save }];
  if (existing) actions.unshift({ label: T('common.delete'), kind: 'ghost', onPress: remove });

  const options: Option[] = (code ? types.filter(each => each.code === code) : types).map(each => [
    each.code,
    each.name,
  ]);
  if (!code && canNewType) options.push([NEW_TYPE, T('people.cert_type_new')]);

  return (
    <Sheet
      visible
      title={code ? type?.name || code : T('people.cert_add')}
      sub={p.name}
      onClose={() => close()}
      actions={actions}
      foot={question}
    >
      <Select
        label={T('people.cert_type')}
        value={form.cert_code}
        options={options}
        onChange={cert_code => set({ cert_code })}
      />
      {isNewType ? (
        <>
          <TextField
            label={T('people.cert_type_new_q')}
            value={newType.name}
            onChangeText={name => setNewType({ ...newType, name })}
          />
          <TextField
            label={T('people.cert_type_months_q')}
            value={newType.months}
            keyboardType="number-pad"
            onChangeText={text => setNewType({ ...newType, months: text.replace(/\D/g, '') })}
          />
        </>
      ) : (
        <>
          <TextField label={T('people.cert_no')} value={form.cert_no} onChangeText={cert_no => set({ cert_no })} />
          <Row>
            <DateField
              {...certDays()}
              clear
              style={half}
              label={T('people.issued')}
              value={form.issued_on}
              onChange={day => set(issuedOn(form, day, months))}
            />
            <DateField
              {...certDays()}
              clear
              style={half}
              label={T('people.valid_until')}
              value={form.valid_until}
              onChange={valid_until => set({ valid_until })}
            />
          </Row>
          <TrText style={WT.r}>{months ? T('people.valid_hint_m', { m: months }) : T('people.valid_hint')}</TrText>
          <TextField label={T('common.note')} value={form.note} onChangeText={note => set({ note })} />
          <Field label={T('people.cert_doc')}>
            {!!existing?.file_id && <Link onPress={openFile}>{T('people.cert_open')}</Link>}
            {photo && <Thumbs photos={[{ uri: photo.uri, onRemove: () => set({ photo: null }) }]} size={96} />}
            <PhotoButtons onPicked={photos => set({ photo: photos[0] ?? null })} />
          </Field>
        </>
      )}
    </Sheet>
  );
}
