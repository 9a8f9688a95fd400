/*
 * Checks that a photo's position comes out in signed degrees, or as null when unusable.
 */
import { gpsFromExif } from './place'

// A blank must not count as 0, which Number('') would give: it becomes NaN and fails the range
// check. A single zero is a real position.
test.each([
  ['south', { GPSLatitude: 37.5, GPSLatitudeRef: 's', GPSLongitude: 127, GPSLongitudeRef: 'E' }, [-37.5, 127]],
  ['signed already', { GPSLatitude: -37.5, GPSLongitude: -70, GPSLongitudeRef: 'W' }, [-37.5, -70]],
  ['nested, as texts', { '{GPS}': { Latitude: '37.5', Longitude: '70', LongitudeRef: 'W' } }, [37.5, -70]],
  ['on the equator', { GPSLatitude: 0, GPSLongitude: 127 }, [0, 127]],
  ['without a fix', { GPSLatitude: 0, GPSLongitude: 0 }, null],
  ['off the earth', { GPSLatitude: 91, GPSLongitude: 127 }, null],
  ['half blank', { GPSLatitude: '', GPSLongitude: 127 }, null],
  ['absent', undefined, null],
])("a photo's position that is %s", (_, exif, position) =>
  expect(gpsFromExif(exif)).toEqual(position && { lat: position[0], lng: position[1] }),
)
