"""Soft, wooden and papery sounds from sines and filtered noise."""
import array
import io
import math
import random
import wave

RATE = 22050


def pitch(step):
    """Half steps from middle C."""
    return 261.63 * 2 ** (step / 12)


class Clip:
    def __init__(self, name):
        self.samples = []
        self.chance = random.Random(name)  # the same name always gives the same sound

    def _room(self, until):
        missing = int(until * RATE) + 1 - len(self.samples)
        if missing > 0:
            self.samples += [0.0] * missing

    def tone(self, frequency, at=0.0, decay=0.1, level=0.5, attack=0.002, glide=1.0):
        """A dying sine; GLIDE is the pitch it moves towards, as a factor."""
        length = decay * 6
        self._room(at + length)
        start, phase = int(at * RATE), 0.0
        fall, gain = math.exp(-1 / (decay * RATE)), level
        for i in range(int(length * RATE)):
            now = frequency * (glide + (1 - glide) * gain / level) if glide != 1 else frequency
            phase += 2 * math.pi * now / RATE
            rise = min(1.0, i / (attack * RATE))
            self.samples[start + i] += math.sin(phase) * gain * rise
            gain *= fall
        return self

    def noise(self, low, high=None, at=0.0, length=0.1, level=0.5, peak=0.2, width=0.9, grain=0.0):
        """Noise around a pitch that moves from LOW to HIGH; loudest at PEAK of its length; GRAIN roughens it like paper."""
        high = high or low
        self._room(at + length)
        start, count = int(at * RATE), int(length * RATE)
        band = lower = rough = 0.0
        for i in range(count):
            t = i / count
            bend = 2 * math.sin(math.pi * low * (high / low) ** t / RATE)
            value = self.chance.uniform(-1, 1)
            lower += bend * band
            band += bend * (value - lower - width * band)
            loud = (t / peak if t < peak else (1 - t) / (1 - peak)) ** 1.8
            if grain:
                rough += 0.02 * (self.chance.uniform(-1, 1) - rough)
                loud *= max(0.0, 1 + grain * rough * 18)
            self.samples[start + i] += band * loud * level
        return self

    # Things one hears at a card table

    def knock(self, frequency, at=0.0, level=0.5, decay=0.035):
        """A knuckle on wood."""
        for ratio, loud, stay in ((1, 1, 1), (2.57, 0.4, 0.55), (4.2, 0.14, 0.35)):
            self.tone(frequency * ratio, at, decay * stay, level * loud, 0.0012)
        return self.noise(900, 500, at, 0.018, level * 0.5, 0.1)

    def bar(self, step, at=0.0, level=0.4, decay=0.16):
        """A wooden bar struck with a soft mallet."""
        frequency = pitch(step)
        self.tone(frequency, at, decay, level, 0.004)
        self.tone(frequency * 3.93, at, decay * 0.22, level * 0.16, 0.003)
        return self.tone(frequency * 0.5, at, decay * 0.5, level * 0.18, 0.004)

    def overtones(self, frequency, at=0.0, level=0.3, decay=0.05):
        """The partials of a low note that are high enough for a phone's speaker, which gives nothing below 500 Hz."""
        first = math.ceil(560 / frequency)
        for index, loud in enumerate((1, 0.55, 0.25)):
            self.tone(frequency * (first + index), at, decay * 0.8**index, level * loud, 0.002)
        return self

    def slide(self, at=0.0, length=0.12, level=0.4, low=1300, high=2300):
        """A card over felt."""
        return self.noise(0.62 * low, 0.62 * high, at, length, level, 0.45, 1.0, 0.5)

    def land(self, at=0.0, level=0.5, tone=150):
        """A card put down."""
        self.tone(tone, at, 0.02, level * 0.7, 0.0015, 0.7)
        self.noise(1900, 1100, at, 0.035, level * 0.9, 0.08, 1.0, 0.3)
        return self.noise(600, 350, at, 0.05, level * 0.6, 0.1)

    def riffle(self, count, at=0.0, gap=0.03, level=0.3, faster=1.0):
        for i in range(count):
            self.land(at, level * self.chance.uniform(0.7, 1), 150 + 6 * i)
            at += gap
            gap *= faster
        return self

    def breath(self, low, high, at=0.0, length=0.3, level=0.35, peak=0.5):
        """Air moved by something that flies past."""
        return self.noise(low, high, at, length, level, peak, 0.7)

    def tune(self, steps, at=0.0, gap=0.09, level=0.35, decay=0.18):
        for step in steps:
            for single in step if isinstance(step, tuple) else (step,):
                self.bar(single, at, level, decay)
            at += gap
        return self

    def echo(self, amount=0.18, length=0.25):
        """A small room."""
        self._room(len(self.samples) / RATE + length)
        wet = [0.0] * len(self.samples)
        for delay, back in ((0.0231, 0.62), (0.0297, 0.58), (0.0371, 0.54)):
            line, at, soft = [0.0] * int(delay * RATE), 0, 0.0
            for i, value in enumerate(self.samples):
                out = line[at]
                soft += 0.45 * (out - soft)
                line[at] = value + soft * back
                at = (at + 1) % len(line)
                wet[i] += out
        self.samples = [dry + amount * w for dry, w in zip(self.samples, wet)]
        return self

    def finished(self, loudness):
        """Mellows the top, sets the loudness of the loudest moment, cuts the silence at the end.

        Returns the bytes of a WAV file and its length in seconds.
        """
        soft, samples = 0.0, []
        for value in self.samples:
            soft += 0.62 * (value - soft)
            samples.append(soft)
        window = int(0.04 * RATE)
        powers = [sum(v * v for v in samples[i : i + window]) / window for i in range(0, len(samples), window // 2)]
        factor = min(loudness / math.sqrt(max(powers)), 0.85 / max(map(abs, samples)))
        samples = [value * factor for value in samples]
        last = max(i for i, value in enumerate(samples) if abs(value) > 0.003) + 1
        fade = min(last, int(0.03 * RATE))
        data = array.array("h", (round(v * 32767 * min(1.0, (last - i) / fade)) for i, v in enumerate(samples[:last])))
        output = io.BytesIO()
        with wave.open(output, "wb") as file:
            file.setnchannels(1)
            file.setsampwidth(2)
            file.setframerate(RATE)
            file.writeframes(data.tobytes())
        return output.getvalue(), last / RATE
