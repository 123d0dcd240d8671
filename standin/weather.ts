import { Hono } from 'hono';
import { addDays, today } from './days';

/** Two days at the sites of the sample. */
const TOWNS = [
  {
    name: 'Regensburg',
    latitude: 49.03,
    longitude: 12.11,
    code: [61, 3],
    degrees: [7.4, 4.8],
    rain: [80, 20],
    wind: [31, 46.4],
  },
  {
    name: 'İstanbul',
    latitude: 41.06,
    longitude: 28.99,
    code: [1, 2],
    degrees: [14.2, 15.1],
    rain: [5, 10],
    wind: [17.6, 21.3],
  },
];

/** Answers in place of the outside weather service, and like it asks for no session. */
export const weather = new Hono()
  .get('/v1/search', c => {
    const place = c.req.query('name') ?? '';
    const results = TOWNS.filter(({ name }) => place.includes(name));
    return c.json(results.length ? { results } : {});
  })
  .get('/v1/forecast', c => {
    const town = TOWNS.find(({ latitude }) => String(latitude) === c.req.query('latitude'));
    if (!town) return c.json({ error: true }, 400);
    return c.json({
      daily: {
        time: [today(), addDays(today(), 1)],
        weather_code: town.code,
        temperature_2m_max: town.degrees,
        temperature_2m_min: town.degrees.map(degrees => degrees - 5),
        precipitation_probability_max: town.rain,
        wind_speed_10m_max: town.wind,
      },
    });
  });
