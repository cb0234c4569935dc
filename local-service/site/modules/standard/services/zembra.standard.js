// Gives a class that fetches the standards for a set and eid as JSON.
define(() =>
  class {
    async getStandardsForConcept({ set, eid }) {
      const reply = await fetch(`/vbd/get/standards?set=${set}&eid=${eid}`);
      return reply.json();
    }
  });
