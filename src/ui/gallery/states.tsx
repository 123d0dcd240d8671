import { Btn } from '../Btn';
import { Card } from '../Card';
import { Empty } from '../Empty';
import { Err } from '../Err';
import { Gate } from '../Gate';
import { Loading } from '../Loading';
import { Txt } from '../Txt';

const reload = async () => {};
const err = 'Server antwortet nicht — Verbindung prüfen und erneut versuchen.';

export default function States() {
  return (
    <>
      <Card>
        <Loading />
      </Card>
      <Card>
        <Empty
          text="Noch keine Prüfungen"
          sub="Prüfungen erscheinen hier, sobald ein Bauteil zur Abnahme gemeldet wurde."
          action={<Btn small icon="plus" title="Prüfung anlegen" />}
        />
      </Card>
      <Err text={err} />
      <Gate q={{ data: null, err, reload }}>{() => null}</Gate>
      <Gate q={{ data: 'Was vorher geladen wurde, bleibt stehen.', err, reload }}>{text => <Txt>{text}</Txt>}</Gate>
    </>
  );
}
